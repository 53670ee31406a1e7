/*
 * Checks the controls of the interface the way a player meets them: a Stage places boxes, adds a
 * control to each, then taps, drags or moves the mouse and lets time pass. What counts is who is
 * told, in which order, and in what state a control is left, above all its scale, which presses,
 * hovering and other motions change at the same time. World.Advance has to run long enough for
 * such motions to end before the result is read. The last test loads the real sampler template and
 * holds it against the looks that are defined.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Engine.Tests;

public class ControlTests : IDisposable
{
    /// <summary>
    /// The located content is needed by the sampler test, which makes its template from it.
    /// </summary>
    private readonly Stage stage = new(ContentIndex.Locate());

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TabsTellWhoSwitchesThem()
    {
        var bar = stage.Box("tabs", 0, 0, 600, 100);
        var group = bar.Add<ToggleGroup>();
        var tabs = Enumerable.Range(0, 3).Select(i => stage.Box($"{i}", i * 200, 0, 200, 100, bar).Add<Toggle>()).ToArray();
        var heard = new List<string>();
        foreach (var tab in tabs)
            tab.Changed.Add(on => heard.Add($"{tab.Name} {on}"));

        Assert.Null(group.Selected);
        // Choosing in code is told like a tap.
        tabs[1].Checked = true;
        // At 500 lies the third tab, from 400 to 600. The second tap hits the tab that is already
        // on, which neither turns it off nor tells anyone again. The old tab is heard before the
        // new one.
        stage.Tap(500, 50);
        stage.Tap(500, 50);
        Assert.Equal(["1 True", "1 False", "2 True"], heard);
        Assert.Same(tabs[2], group.Selected);
    }

    [Fact]
    public void ASliderGoesInWholeStepsAndADropdownChooses()
    {
        var heard = new List<string>();
        // Takes the place of the player of tap sounds, so the list holds the names that would have
        // been played.
        stage.World.Pointer.PlayTap = heard.Add;
        var slider = stage.Box("slider", 0, 0, 400, 50).Add<Slider>();
        slider.Sound = "click";
        slider.Max = 4;
        slider.WholeSteps = true;
        // The drag ends at 290 of 400, which is 2.9 of 4 and goes to the whole step 3. It passes
        // other steps on its way but makes one sound.
        stage.Drag(new(10, 20), new(290, 20));
        Assert.Equal(3, slider.Value);
        Assert.Equal(["click"], heard);

        var cities = stage.Box("cities", 0, 800, 400, 100).Add<Dropdown>();
        // Nothing hands this list to the dropdown, which has to find it below itself.
        var list = stage.Box("Options", 0, -310, 400, 300, cities.Object).Add<ListView>();
        stage.Box("Row", 0, 0, 400, 100, list.Object).Add<Text>();
        list.Object.ActiveSelf = false;
        cities.Options = ["喵喵街", "鱼干巷"];
        stage.Tap(200, 850);
        // The list reaches from 490 to 790, so 640 lies 150 into it, in the second row of 100,
        // which is index 1.
        stage.Tap(200, 640);
        Assert.Equal(1, cities.Value);
        Assert.False(cities.IsOpen);
        // Once closed, the list has to be a child of its dropdown again, or it couldn't be opened
        // from there the next time.
        Assert.Same(cities.Object, list.Object.Parent);

        // The list was opened and left by a control that gave way under the finger.
        Assert.Equal(1, list.Object.LocalScale.X, 0.0001);
    }

    [Fact]
    public void AButtonThatATapHidesComesBackAtItsFullSize()
    {
        var button = stage.Box("takeOff", 0, 0, 400, 400).Add<Button>();
        // The button hides itself while its own press is still moving its scale. The size left
        // behind by that broken motion must not be there when it is shown again.
        button.Clicked.Add(() => button.Object.ActiveSelf = false);
        stage.Tap(100, 100);
        Assert.False(button.Object.Active);
        stage.World.Advance(1);
        button.Object.ActiveSelf = true;
        stage.World.Advance(1);
        Assert.Equal(1, button.Object.LocalScale.X);
    }

    [Fact]
    public void AButtonThatIsTappedWhileItSwellsEndsAtItsSize()
    {
        var button = stage.Box("collect", 0, 0, 400, 400).Add<Button>();
        button.Object.PunchScale(new Vector3(0.3f), 0.5f, vibrato: 2);
        // A fifth of the punch is over, so the button isn't at its own size when it is pressed. A
        // press that took this for the size to return to would leave it swollen.
        stage.World.Advance(0.1);
        stage.Tap(100, 100);
        stage.World.Advance(1);
        Assert.Equal(1, button.Object.LocalScale.X, 0.0001);
    }

    [Fact]
    public void AButtonThatIsTappedWhileItGrowsGoesOnGrowing()
    {
        var button = stage.Box("answer", 0, 0, 400, 400).Add<Button>();
        button.Object.ScaleTo(1, 0.5f).From(0.2f);
        // The tap falls into the growing from .2 to 1. The press must neither end that motion nor
        // bring the button back to the size it had when touched.
        stage.World.Advance(0.2);
        stage.Tap(100, 100);
        stage.World.Advance(1);
        Assert.Equal(Vector3.One, button.Object.LocalScale);
    }

    [Fact]
    public void WhatCanBePressedShowsItUnderTheMouse()
    {
        var row = stage.Box("row", 0, 0, 600, 200).Add<Button>();
        var inner = stage.Box("inner", 0, 0, 200, 200, row.Object).Add<Button>();
        stage.Box("name", 700, 0, 200, 200).Add<InputField>();
        Move(100, 100);
        Assert.Equal(PointerShape.Hand, stage.World.Pointer.Shape);
        Assert.True(inner.Object.LocalScale.X > 1.02f);
        // Only the inner of two nested buttons answers the mouse.
        Assert.Equal(1, row.Object.LocalScale.X);
        Move(800, 100);
        Assert.Equal(PointerShape.Bar, stage.World.Pointer.Shape);
        Assert.Equal(1, inner.Object.LocalScale.X);
        // Switched off, the inner button still covers the row: the pointer turns to an arrow,
        // although a working button lies beneath at the same place.
        inner.Interactive = false;
        Move(100, 100);
        Assert.Equal(PointerShape.Arrow, stage.World.Pointer.Shape);
        Assert.Equal(1, inner.Object.LocalScale.X);

        // Half a second lets the hovering motion end, so that the scales can be compared with 1.
        void Move(float x, float y)
        {
            stage.World.Input.Move(x, y);
            stage.World.Advance(0.5);
        }
    }

    [Fact]
    public void AModalFrameKeepsTapsFromWhatLiesBelow()
    {
        int taps = 0;
        stage.Box("below", 0, 0, 400, 400).Add<Button>().Clicked.Add(() => taps++);
        var frame = ModalFrame.Make(stage.Canvas, stage.Box("Dialog", 500, 500, 100, 100));
        frame.Open();
        stage.World.Advance(0.5);
        // The dialog covers only 500 to 600, so this tap lands beside it, on the overlay above the
        // button. It doesn't reach the button, and doesn't close the frame yet either.
        stage.Tap(100, 100);
        Assert.Equal(0, taps);
        Assert.Equal("Dialog", frame.Name);
        frame.ClosesOnOverlay = true;
        frame.Closing = FrameMotion.Grow;
        // This tap closes the frame but is used up by it. Only the next one, after the closing
        // motion, gets to the button, so the count is 1 and not 2.
        stage.Tap(100, 100);
        stage.World.Advance(0.5);
        stage.Tap(100, 100);
        Assert.Equal(1, taps);
        Assert.True(frame.IsDestroyed);
    }

    [Fact]
    public void TheSamplerShowsEveryLookWithoutAFault()
    {
        var content = stage.World.Content;
        var sampler = stage.World.Templates.Make("Interface/Sampler", stage.Canvas);
        stage.World.Tick();
        Assert.DoesNotContain(content.Problems, p => p.File.StartsWith("Interface") || p.File.StartsWith("Looks"));
        Assert.DoesNotContain(sampler.GetAllBelow<Image>(), i => i.Picture is { IsStandIn: true });
        // One look attribute can name several looks with blanks between them.
        var used = Names("Interface/Sampler", "look").SelectMany(n => n.Split(' ')).ToHashSet();
        var looks = XDocument.Load(content.Find("Looks/interface", ContentKind.Template)!).Root!.Elements();
        // A look added to the file without a sample that uses it fails here.
        Assert.All(looks, look => Assert.Contains((string)look.Attribute("name")!, used));

        // Walks all elements of a template at any depth and skips those without the attribute.
        IEnumerable<string> Names(string file, string attribute) =>
            from element in XDocument.Load(content.Find(file, ContentKind.Template)!).Descendants()
            where element.Attribute(attribute) != null
            select element.Attribute(attribute)!.Value;
    }
}
