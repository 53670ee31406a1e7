/*
 * Checks how list, toggle and scroll adapters behave on a small canvas that is written out as
 * markup. The constructor makes that canvas anew for each test. A test then hands an adapter to a
 * view, moves the time or the data on, and reads back what the rows show. The small classes at the
 * end fill a row, record what a toggle or row was told, or return the row as it came.
 */
using Engine;
using KVX;

namespace Game.Tests.Ui;

public sealed class AdapterTests : IDisposable
{
    /// <summary>
    /// The sizes carry the expected numbers: a list 400 high with rows of 100 shows four at a time.
    /// The toggle that starts checked has a red text, the other a green one.
    /// </summary>
    private readonly FormStage stage = new(
        ("Shelf.xml", """
            <Canvas>
              <List name="list" size="600 400" script="SimpleListView"><Text name="Row" size="600 100"/></List>
              <ToggleGroup name="tabs" at="top" size="600 100">
                <Toggle name="food" at="left" size="200 100" checked="true"><Text tint="ff0000"/></Toggle>
                <Toggle name="toys" at="right" size="200 100"><Text tint="00ff00"/></Toggle>
              </ToggleGroup>
              <Scroll name="friends" size="600 400">
                <Mask name="Viewport" at="stretch">
                  <VerticalLayout name="Content" at="stretch-top" size="0 0" spacing="20"><use type="FitContent"/></VerticalLayout>
                </Mask>
              </Scroll>
            </Canvas>
            """));
    private readonly SceneObject shelf;

    public AdapterTests() => shelf = stage.World.Templates.Make("Shelf");

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(true, -1)]
    [InlineData(false, 1)]
    public void A_loop_list_names_its_cells_drifts_either_way_and_begins_anew_on_a_change(bool up, int rowsFurther)
    {
        var list = shelf.Need<ListView>("list");
        var loop = list.Object.Add<LoopListView>();
        var adapter = new Blank { dataList = [.. Enumerable.Range(0, 30)] };
        loop.isAutoScroll = true;
        loop.autoScrollStep = 1;
        loop.autoScrollUp = up;
        loop.SetAdapter(adapter);
        stage.World.Tick();
        loop.ScrollToItem(12);
        // From row 12 the list drifts by itself. After 1.5 seconds the lowest row shown is 10 on
        // the way up and 13 on the way down, so the neighbour looked up next, 11 or 13, is in
        // sight either way.
        stage.World.Advance(1.5);
        Assert.Equal(up ? 10 : 13, list.Shown.Min(row => row.Index));
        Assert.Equal($"item{12 + rowsFurther}", list.RowAt(12 + rowsFurther)!.Object.Name);
        Assert.Equal(100, loop.GetCellViewSize());

        // The number of records has not changed, yet this list goes back to its start: row 0 has a
        // view again, though the drift had left it out of sight.
        adapter.NotifyDataChanged();
        Assert.NotNull(list.RowAt(0));
    }

    [Fact]
    public void A_list_follows_its_records_and_keeps_its_place_while_their_number_stays()
    {
        var adapter = new Names { dataList = [.. Enumerable.Range(0, 20).Select(i => $"猫{i}")] };
        var view = shelf.Find("list")!.Get<SimpleListView>()!;
        view.SetAdapter(adapter);
        view.ScrollToItem(10);
        // Rows out of sight have no view, so null here proves that the list has left its start.
        Assert.Null(adapter.GetItemView(0));
        adapter.dataList[10] = "三花";
        // Changing the data alone does not touch the row. It keeps its old text until the adapter
        // is told of the position.
        Assert.Equal("猫10", TextOf(adapter.GetItemView(10)));
        adapter.NotifyDataChanged(10);
        Assert.Equal("三花", TextOf(adapter.GetItemView(10)));

        // Now the count falls from 20 to 19 and the list starts over: the former second record
        // stands in row 0, and row 10 is out of sight.
        adapter.dataList.RemoveAt(0);
        adapter.NotifyDataChanged();
        Assert.Equal("猫1", TextOf(adapter.GetItemView(0)));
        Assert.Null(adapter.GetItemView(10));
    }

    [Fact]
    public void A_list_keeps_its_place_while_records_are_taken_from_it_and_begins_at_the_start_of_another_tab()
    {
        var adapter = new Names { dataList = [.. Enumerable.Range(0, 20).Select(i => $"猫{i}")] };
        var view = shelf.Find("list")!.Get<SimpleListView>()!;
        view.SetAdapter(adapter);
        view.KeepsPlace = true;
        view.ScrollToItem(10);
        // Record 12 goes while row 10 is the first in sight. With KeepsPlace the list stays there,
        // record 13 moves up into row 12, and row 9 still has no view.
        adapter.dataList.RemoveAt(12);
        adapter.NotifyDataChanged();
        Assert.Equal("猫10", TextOf(adapter.GetItemView(10)));
        Assert.Equal("猫13", TextOf(adapter.GetItemView(12)));
        Assert.Null(adapter.GetItemView(9));

        var tabs = new Tabs(shelf.Find("tabs")!.Get<ToggleGroup>()!);
        // The view tied to the tabs returns to row 0 when another toggle is checked, even with
        // KeepsPlace still set.
        tabs.BeginAtStart(view.Object);
        tabs.GetToggle(tabs.firstToggleGroup, "toys")!.Checked = true;
        Assert.Equal("猫0", TextOf(adapter.GetItemView(0)));
    }

    [Fact]
    public void Tabs_are_told_off_and_on_and_take_the_colours_of_their_template()
    {
        var tabs = new Tabs(shelf.Find("tabs")!.Get<ToggleGroup>()!);
        stage.World.Tick();
        stage.Tap(tabs.GetToggle(tabs.firstToggleGroup, "toys")!.Object);
        // The texts have swapped colours: the newly checked one takes the red that the checked
        // toggle had in the markup, the other the green. Sorting leaves open which toggle is told
        // first, and the exact list shows that nothing was told before the tap.
        Assert.Equal(["food False ff00ff00", "toys True ffff0000"], tabs.Told.Order());
        Assert.Null(tabs.GetToggle(tabs.firstToggleGroup, "cats"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_out_of_sight_is_switched_off_but_keeps_its_room(bool tellsItems)
    {
        var scroll = shelf.Find("friends")!.Get<ScrollView>()!;
        // All slots start as seen, so one turns false only when a script reports its row as
        // hidden.
        bool[] seen = Enumerable.Repeat(true, 10).ToArray();
        for (int i = 0; i < 10; i++)
        {
            var row = new SceneObject($"{i}", scroll.Content);
            row.MakeRect();
            _ = new SceneObject("head", row);
            if (tellsItems)
                row.Add<Friend>().Seen = seen;
        }

        if (tellsItems)
            scroll.Object.Add<ScrollViewScript>();
        else
            scroll.Object.Add<NewNameSpace.ScrollViewScript>().SetCallIndex((index, isSeen) => seen[index] = isSeen);

        stage.World.Tick();
        stage.World.Tick();
        // Rows of 100 with gaps of 20 begin at 0, 120, 240 and 360, so the fourth is cut by the
        // viewport's edge at 400 and still counts as seen.
        Assert.Equal("0 1 2 3", Seen());
        scroll.ScrollToEnd();
        Assert.Equal("6 7 8 9", Seen());
        // Ten rows of 100 and nine gaps of 20 make 1180. The height holds with six heads switched
        // off, because the child is switched and not the row that the layout measures.
        Assert.Equal(1180, scroll.Content.Rect!.Height);

        string Seen()
        {
            // What the scripts reported must agree with the real state of the heads.
            Assert.Equal(seen, scroll.Content.Children.Select(row => row.Children[0].Active));
            return string.Join(" ", scroll.Content.Children.Where(row => row.Children[0].Active).Select(row => row.Name));
        }
    }

    private static string? TextOf(SceneObject? row) => row?.Get<Text>()!.Text;

    private sealed class Friend : ScrollViewScript.ScrollItemController
    {
        public bool[] Seen { get; set; } = [];

        /// <summary>
        /// The name serves as the index into the shared array, so a row must be named by its plain
        /// number.
        /// </summary>
        public override void OnItemVisual(bool show) => Seen[int.Parse(Name)] = show;
    }

    private sealed class Names : Adapter<string>
    {
        public override SceneObject GetView(int position, SceneObject itemView)
        {
            itemView.Get<Text>()!.Text = dataList![position];
            return itemView;
        }
    }

    private sealed class Tabs(ToggleGroup group) : ToggleAdapter(group)
    {
        public List<string> Told { get; } = [];

        public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
        {
            // Recolouring comes first, so that the recorded tint is the one after the change.
            ChangeToggleTextColor(group, toggle, isOn);
            Told.Add($"{toggle.Name} {isOn} {(uint)toggle.Object.GetBelow<Text>()!.Tint:x8}");
        }

        public override void UpdateData() { }
    }

    private sealed class Blank : Adapter<int>
    {
        public override SceneObject GetView(int position, SceneObject itemView) => itemView;
    }
}
