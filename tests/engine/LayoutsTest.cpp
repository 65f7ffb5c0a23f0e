#include "engine/ui/Layouts.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollList.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct LayoutsTest : testing::Test {
	Singletons program;
	TempFolder folder;

	LayoutsTest() {
		std::filesystem::create_directories(folder / "layout" / "shop");
		the<Files>().setRoot(folder.path());
		the<Files>().setSearchPaths({""});
		setLogSink([](std::string_view) {});
	}
	~LayoutsTest() override { setLogSink({}); }

	void write(const std::string& name, std::string_view content) {
		Files::writeSafely(folder / "layout" / name, content);
	}
	std::string problems() const { return fmt::format("{}", fmt::join(the<Layouts>().problems(), "\n")); }
};

} // namespace

TEST_F(LayoutsTest, PlacesCountFromTheParent) {
	write("view.xml", R"(
<Layout size="600x400">
	<Panel name="number" size="100x50" at="320 30"/>
	<Panel name="middle" size="full-100 50"/>
	<Panel name="corner" size="100x50" at="right-20 top-10"/>
	<Panel name="low" size="100x50" anchor="left top" at="bottom+5"/>
	<Label name="text" text="金币" at="left+20 center"/>
</Layout>)");
	auto view = loadLayout("view");
	EXPECT_EQ(view->name(), "view.xml");
	EXPECT_EQ(view->find("number")->frame(), (Rect{270, 5, 100, 50}));
	EXPECT_EQ(view->find("middle")->frame(), (Rect{50, 175, 500, 50}));
	EXPECT_EQ(view->find("corner")->frame(), (Rect{480, 340, 100, 50}));
	EXPECT_EQ(view->find("low")->frame(), (Rect{250, 5, 100, 50}));
	auto text = view->find<Label>("text");
	text->setText("金币金币金币");
	EXPECT_EQ(text->frame().x, 20) << "texts grow away from their edge";
	EXPECT_NE(loadLayout("view.xml"), view) << "each load is a fresh tree";
	EXPECT_EQ(problems(), "");
}

TEST_F(LayoutsTest, RepeatedWidgetsLineUp) {
	write("styles.xml", R"(
<Styles><Node style="named" title="" value="" valueName="">
	<Label text="{title}"/><Label name="{valueName}" text="{value}"/>
</Node></Styles>)");
	write("stars.xml", R"(
<Layout>
	<Row gap="10" name="row" at="center top">
		<Panel name="star{i}" tag="{i+200}" size="{i*10}x20" repeat="3"/>
	</Row>
	<Grid columns="2" size="200x100"><Panel name="cell{i}" size="50x40" repeat="4"/></Grid>
	<ScrollList size="100x100"><Panel size="100x80" sample="true" repeat="3"/></ScrollList>
	<Row name="filled" at="left bottom"><Label name="count" text="12/20" sample="text"/><Label text="次"/></Row>
	<Node style="named" title="等级" value="80" valueName="level" sample="value"/>
</Layout>)");
	auto view = loadLayout("stars.xml");
	EXPECT_EQ(view->find("row")->size(), (Size{80, 20}));
	EXPECT_EQ(view->find("star3")->frame(), (Rect{50, 0, 30, 20}));
	EXPECT_EQ(view->find(202)->name(), "star2");
	EXPECT_EQ(view->find("cell2")->frame(), (Rect{150, 60, 50, 40})) << "spread over the whole size";
	EXPECT_EQ(view->find("cell3")->frame(), (Rect{0, 0, 50, 40}));
	auto rows = [](const Ref<Node>& layout) {
		auto list = layout->search([](const Node& node) { return dynamic_cast<const ScrollList*>(&node); });
		return list->children().size();
	};
	EXPECT_EQ(rows(view), 0u);
	auto text = [](const Ref<Node>& layout, const char* name) { return layout->find<Label>(name)->text(); };
	EXPECT_EQ(text(view, "count"), "") << "code puts it in later";
	EXPECT_EQ(text(view, "level"), "");
	const float room = view->find("filled")->size().width;
	the<Layouts>().clear();
	the<Layouts>().showSamples();
	EXPECT_EQ(rows(loadLayout("stars.xml")), 3u);
	EXPECT_EQ(text(loadLayout("stars.xml"), "count"), "12/20");
	EXPECT_EQ(text(loadLayout("stars.xml"), "level"), "80");
	EXPECT_EQ(loadLayout("stars.xml")->find("filled")->size().width, room) << "its place is kept";
	EXPECT_EQ(problems(), "");
}

TEST_F(LayoutsTest, StylesAndIncludedLayoutsTakeOtherValues) {
	write("styles.xml", R"(
<Styles>
	<Color name="gold" value="FDFF75"/>
	<Button style="plain" size="160x66" fontSize="26" color="gold"/>
	<Button style="small" like="plain" size="100x50"/>
	<Panel style="popup" size="500x400" title="提 示" color="020A10 160">
		<Label name="title" text="{title}" at="center top-20"/>
	</Panel>
	<Panel style="shopPopup" like="popup" title="商 店"/>
</Styles>)");
	write("shop/item.xml", R"(<Layout size="200x100" price="0"><Label name="price" text="{price} 金币"/></Layout>)");
	write("shop/shop.xml", R"(
<Layout>
	<Panel style="shopPopup" name="first"><Button style="small" name="buy" text="购买"/></Panel>
	<Panel style="popup" name="second" size="300x300" title="背 包"/>
	<Include file="shop/item.xml" name="item{i}" price="{i}00" at="{i*100} 50" repeat="2"/>
</Layout>)");
	auto shop = loadLayout("shop/shop.xml");
	EXPECT_EQ(problems(), "");
	EXPECT_EQ(shop->find("first")->find<Label>("title")->text(), "商 店");
	EXPECT_EQ(shop->find("second")->find<Label>("title")->text(), "背 包");
	EXPECT_EQ(shop->find("second")->size(), (Size{300, 300}));
	auto buy = shop->find<Button>("buy");
	EXPECT_EQ(buy->size(), (Size{100, 50}));
	EXPECT_EQ(buy->title().fontSize(), 26);
	EXPECT_EQ(buy->title().textColor(), (Color{0xFD, 0xFF, 0x75}));
	EXPECT_EQ(shop->find("item2")->find<Label>("price")->text(), "200 金币");
	EXPECT_EQ(shop->find("item2")->position(), (Vec2{200, 50}));
}

TEST_F(LayoutsTest, FaultsAreReportedWithTheirLines) {
	write("styles.xml", R"(<Styles><Panel style="round" like="round"/></Styles>)");
	write("self.xml", R"(<Layout><Include file="self.xml"/></Layout>)");
	the<Layouts>().showSamples();
	struct {
		std::string line, problem;
	} cases[] = {
	    {R"(<Buton/>)", "there is no element Buton"},
	    {R"(<Label colour="red"/>)", "Label has no attribute \"colour\""},
	    {R"(<Label color="red"/>)", "color: \"red\" is neither a colour of the styles nor one like 9BE1FF"},
	    {R"(<Panel size="10y20"/>)", "size: \"10y20\" is no size like 300x200 or \"full 60\""},
	    {R"(<Panel at="12"/>)", "at: \"12\" is one number; a place has two"},
	    {R"(<Panel at="lft 5"/>)", "at: \"lft\" is neither a number nor one of center, left, right"},
	    {R"(<Picture picture="no/such.png"/>)", "\"no/such.png\" is no picture"},
	    {R"(<Button style="loud"/>)", "Button has no style \"loud\""},
	    {R"(<Label text="{title}"/>)", "nothing is called {title} here"},
	    {R"(<Row><Panel at="3 4"/></Row>)", "\"at\" does nothing in a Row"},
	    {R"(<Panel visible="no"/>)", "visible: \"no\" is neither true nor false"},
	    {R"(<Button text="购买" size="160x66"><Label text="100"/></Button>)", "\"100\" lies on \"购买\""},
	};
	for (const auto& one : cases) {
		the<Layouts>().clear();
		write("bad.xml", "<Layout>\n" + one.line + "\n<Panel name=\"rest\"/></Layout>");
		EXPECT_TRUE(loadLayout("bad.xml")->has("rest")) << "the rest is there";
		EXPECT_EQ(problems(), "layout/bad.xml:2: " + one.problem);
	}
	the<Layouts>().clear();
	write("bad.xml", "<Layout>\n<Panel>\n</Layout>");
	EXPECT_EQ(loadLayout("bad.xml")->name(), "bad.xml");
	EXPECT_EQ(problems().substr(0, 17), "layout/bad.xml:3:");
	for (const char* endless : {"self.xml", "missing.xml"}) {
		the<Layouts>().clear();
		EXPECT_TRUE(loadLayout(endless));
		EXPECT_NE(problems(), "") << endless;
	}
}
