/*
 * Drives UIManager through the life of forms: opening, stacking, masking, hiding and closing.
 * FormStage receives tables that lead from a form's name to a template, and each template names
 * one of the classes at the end. Their InitForm sets the flags of CurrentUIType that decide how
 * the manager treats a form, so the tests differ mainly in which class they open. Time, taps and
 * the back key come only from the stage.
 */
using Engine;
using QVFW;

namespace Game.Tests.Framework;

public sealed class FormTests : IDisposable
{
    /// <summary>
    /// The tail of each template: it ends the attributes of the root node, adds a button in the
    /// middle and closes the node. What stands before it must leave the opening tag unfinished.
    /// </summary>
    private const string Place = """at="stretch"><Button name="btn" at="center" size="200 100"/></Node>""";

    private readonly LogCapture log = Engine.Log.Capture();
    /// <summary>
    /// Shop and Bag share one template, and Lost leads to none. FullName joins nested classes with
    /// a plus sign, which is turned into a dot for the script attribute.
    /// </summary>
    private readonly FormStage stage = new(
        ("Hub/Config/Prefab.json", FormStage.Table(("Main", "Forms/Main"), ("Shop", "Forms/Popup"),
            ("Bag", "Forms/Popup"), ("Film", "Forms/Film"), ("Clouds", "Forms/Clouds"), ("Chain", "Forms/Chain"), ("Lost", "Nowhere"))),
        ("Dialog/Config/Prefab.json", FormStage.Table(("Gift", "Gift"))),
        ("Hub/Forms/Main.xml", $"""<Node script="{typeof(MainForm).FullName!.Replace('+', '.')}" {Place}"""),
        ("Forms/Popup.xml", $"""<Node script="{typeof(Popup).FullName!.Replace('+', '.')}" {Place}"""),
        ("Forms/Film.xml", $"""<Node script="{typeof(Film).FullName!.Replace('+', '.')}" {Place}"""),
        ("Forms/Clouds.xml", $"""<Node script="{typeof(Clouds).FullName!.Replace('+', '.')}" {Place}"""),
        ("Forms/Chain.xml", $"""<Node script="{typeof(Chain).FullName!.Replace('+', '.')}" {Place}"""),
        ("Dialog/Gift.xml", $"""<Node script="{typeof(Gift).FullName!.Replace('+', '.')}" {Place}"""));
    private readonly UIManager manager;

    public FormTests()
    {
        manager = UIManager.GetInstance();
        // Tests that call this a second time use it as a change of scene, which ends the open
        // forms.
        manager.InitUIManager("Hub");
    }

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    [Fact]
    public void A_form_is_set_up_before_it_gets_its_place_and_taken_down_with_its_end()
    {
        var form = (MainForm)manager.ShowUIForms("Main")!;
        Assert.Equal(["InitForm", "RegisterComponent", "RegisterMediator", "InitData"], form.Steps);
        Assert.Equal("Normal", form.Object.Parent!.Name);
        Assert.Same(form, manager.ShowUIForms("Main"));
        // Hiding only switches the form off, so the next opening returns the same object. The new
        // scene below does end it.
        manager.HideUI("Main");
        Assert.False(form.Object.Active);
        Assert.Same(form, manager.ShowUIForms("Main"));
        manager.InitUIManager("Hub");
        Assert.Equal("UnRegisterMediator", form.Steps[^1]);
        Assert.Equal(0, manager.ShowALLUIFormCount);
    }

    [Fact]
    public void Popups_are_stacked_and_the_back_key_closes_the_one_on_top()
    {
        var main = (MainForm)manager.ShowUIForms("Main")!;
        var shop = manager.ShowUIForms("Shop")!;
        var bag = manager.ShowUIForms("Bag")!;
        Assert.True(shop.Object.Active);
        // The index is the place among siblings, and the later one is drawn on top. Less than bag
        // minus one demands a gap: with bag at 5, shop may be at 3 but not at 4.
        Assert.True(shop.Object.Index < bag.Object.Index - 1, "the mask lies between them");

        stage.PressBack();
        Assert.True(bag.IsDestroyed);
        Assert.False(shop.IsDestroyed);
        // Once the upper popup is gone, the mask moves directly beneath the one that is left.
        Assert.Equal(shop.Object.Index - 1, manager.UICanvas.Object.FindDeep("_UIMaskPanel")!.Index);
        stage.PressBack();
        Assert.True(shop.IsDestroyed);
        // Both presses were used up by the popups; the main form gets the key only when none is
        // open.
        Assert.Equal(0, main.BackKeys);
        stage.PressBack();
        Assert.Equal(1, main.BackKeys);
    }

    [Fact]
    public void The_named_popup_closes_wherever_it_stands()
    {
        var shop = manager.ShowUIForms("Shop")!;
        var bag = manager.ShowUIForms("Bag")!;
        // Shop lies beneath Bag here, so closing by name must not simply take the top of the
        // stack.
        manager.CloseUIForms("Shop");
        Assert.True(shop.IsDestroyed);
        Assert.False(bag.IsDestroyed);
        Assert.True(manager.UICanvas.Object.FindDeep("_UIMaskPanel")!.Active);

        // One class serves both names, so a form must know by which one it was opened.
        bag.CloseUIForm();
        Assert.Equal(0, manager.ShowALLUIFormCount);
        Assert.False(manager.UICanvas.Object.FindDeep("_UIMaskPanel")!.Active);
    }

    [Fact]
    public void A_popup_keeps_its_mask_when_a_form_beside_the_stack_closes()
    {
        var shop = manager.ShowUIForms("Shop")!;
        // Clouds lies among the popups but is not stacked, so its closing must leave the mask to
        // Shop.
        manager.ShowUIForms("Clouds")!.CloseUIForm();
        var mask = manager.UICanvas.Object.FindDeep("_UIMaskPanel")!;
        Assert.True(mask.Active);
        Assert.Equal(shop.Object.Index - 1, mask.Index);
    }

    [Fact]
    public void The_screen_stays_dark_until_a_popup_that_takes_long_to_make_has_followed_another()
    {
        var shop = manager.ShowUIForms("Shop")!;
        // Lets the mask reach its full tint before it is noted for comparison.
        stage.World.Advance(1);
        var mask = manager.UICanvas.Object.FindDeep("_UIMaskPanel")!.Get<Image>()!;
        var dark = mask.Tint;
        shop.CloseUIForm();
        // Only the clock moves and the world does not advance, as when making the next popup holds
        // up a frame. The tint must not have faded by that time.
        stage.Clock.Pass(0.5);
        manager.ShowUIForms("Bag");
        Assert.Equal(dark, mask.Tint);
    }

    [Fact]
    public void A_button_that_is_switched_off_takes_no_clicks()
    {
        var main = (MainForm)manager.ShowUIForms("Main")!;
        var button = main.Object.Find("btn")!;
        main.EnableButton(button.Get<Button>()!, false);
        stage.Tap(button);
        Assert.Equal(0, main.Clicks);
        main.EnableButton(button.Get<Button>()!, true);
        stage.Tap(button);
        Assert.Equal(1, main.Clicks);
    }

    [Fact]
    public void A_popup_keeps_taps_from_what_lies_behind_it_and_is_tapped_away()
    {
        var main = (MainForm)manager.ShowUIForms("Main")!;
        stage.Tap(main.Object.Find("btn")!);
        Assert.Equal(1, main.Clicks);
        main.Object.ActiveSelf = false;
        stage.World.Advance(1);
        main.Object.ActiveSelf = true;

        // No time passes for the hidden button, so this click still follows too soon.
        stage.Tap(main.Object.Find("btn")!);
        Assert.Equal(1, main.Clicks);
        // Enough time for the button to take clicks again, so a click missing below is due to the
        // popup alone.
        stage.World.Advance(0.6);

        var gift = manager.ShowUIForms("Gift")!;
        stage.World.Advance(0.5);
        // The popup has its own button at the same spot and takes the tap, so it neither reaches
        // the form behind nor counts as a tap beside the popup.
        stage.Tap(main.Object.Find("btn")!);
        Assert.Equal(1, main.Clicks);
        Assert.False(gift.IsDestroyed);
        // This point lies off the popup's button. The tap closes the popup and is used up by that,
        // so the main form counts no click.
        stage.Tap(100, 100);
        Assert.Equal(1, main.Clicks);
        Assert.True(gift.IsDestroyed);
        stage.Tap(main.Object.Find("btn")!);
        Assert.Equal(2, main.Clicks);
    }

    [Fact]
    public void Forms_close_themselves_after_their_time_counted_from_the_last_opening()
    {
        var gift = manager.ShowUIForms("Gift")!;
        stage.World.Advance(2);
        manager.ShowUIForms("Gift");
        // 4.9 seconds after the first opening but 2.9 after the second, so the limit of 3 is not
        // reached. The next 0.2 make it 3.1.
        stage.World.Advance(2.9);
        Assert.False(gift.IsDestroyed);
        stage.World.Advance(0.2);
        Assert.True(gift.IsDestroyed);

        gift = manager.ShowUIForms("Gift")!;
        // Hiding a form this way does not stop its timer, which still destroys it after 3 seconds.
        manager.SetHideWithoutFramework("Gift");
        stage.World.Advance(3.1);
        Assert.True(gift.IsDestroyed);
    }

    [Fact]
    public void A_new_scene_also_ends_the_forms_that_open_at_the_end_of_others()
    {
        var popups = manager.PopUpTrans;
        int usual = popups.Children.Count;
        manager.ShowUIForms("Chain");
        // Ending Chain opens Shop in the middle of the clearing. The count is back to usual only
        // if that late popup is ended too.
        manager.InitUIManager("Hub");
        Assert.Equal(usual, popups.Children.Count);
    }

    [Fact]
    public void A_form_that_stands_alone_hides_the_others_until_it_closes()
    {
        BaseUIForm[] others = [manager.ShowUIForms("Main")!, manager.ShowUIForms("Shop")!];
        var film = manager.ShowUIForms("Film")!;
        // Film switches off both the normal form and the popup without destroying them, so its
        // closing can bring them back. Redirection below destroys them instead.
        Assert.DoesNotContain(others, form => form.Object.Active);
        film.CloseUIForm();
        Assert.All(others, form => Assert.True(form.Object.Active));
        manager.ShowUIForms("Bag", IsRedirection: true);
        Assert.All(others, form => Assert.True(form.IsDestroyed));
    }

    [Fact]
    public void What_cannot_be_opened_is_told()
    {
        // Lost has an entry in the table but no template, and Nobody has no entry; each gives null
        // and one error.
        Assert.Null(manager.ShowUIForms("Lost"));
        Assert.Null(manager.ShowUIForms("Nobody"));
        Assert.Equal(2, log.Errors.Count());
        // Closing an unknown name must pass without an exception.
        manager.CloseUIForms("Nobody");
    }

    /// <summary>
    /// Notes the order in which the manager calls its steps. It takes the back key without the flag
    /// for destroying itself, so a press arrives in OnReturnEvent and the form stays open.
    /// </summary>
    public sealed class MainForm : BaseUIForm
    {
        public List<string> Steps { get; } = [];

        public int BackKeys { get; private set; }

        public int Clicks { get; private set; }

        public override void OnReturnEvent() => BackKeys++;

        protected override void InitForm()
        {
            CurrentUIType.EnableEscEvent = true;
            Steps.Add(nameof(InitForm));
        }

        protected override void RegisterComponent()
        {
            RegisterGameObjectEvent("btn", PointerKinds.Click, _ => Clicks++);
            Steps.Add(nameof(RegisterComponent));
        }

        protected override void RegisterMediator() => Steps.Add(nameof(RegisterMediator));

        protected override void InitDataAndSetComponentState() => Steps.Add("InitData");

        protected override void UnRegisterMediator() => Steps.Add(nameof(UnRegisterMediator));
    }

    public class Popup : BaseUIForm
    {
        protected override void InitForm()
        {
            var type = CurrentUIType;
            type.UIForms_Type = UIFormType.PopUp;
            // ReverseChange puts the form on the stack, which the back key and the mask follow.
            // Chain and Gift inherit this.
            type.UIForms_ShowMode = UIFormShowMode.ReverseChange;
            type.UIForm_LucencyType = UIFormLucenyType.ImPenetrable;
            type.EnableEscEvent = true;
            type.EnableEscAutoDestroy = true;
        }
    }

    public sealed class Film : BaseUIForm
    {
        protected override void InitForm() => CurrentUIType.UIForms_ShowMode = UIFormShowMode.HideOther;
    }

    public sealed class Clouds : BaseUIForm
    {
        /// <summary>
        /// Leaves the show mode as it is, which keeps the form off the stack of popups.
        /// </summary>
        protected override void InitForm() => CurrentUIType.UIForms_Type = UIFormType.PopUp;
    }

    /// <summary>Leads to the next popup when it ends, as boxes with rewards do.</summary>
    public sealed class Chain : Popup
    {
        protected override void UnInitForm() => OpenUIForm("Shop");
    }

    public sealed class Gift : Popup
    {
        protected override void InitForm()
        {
            // The base comes first, since it makes the form a stacked popup; the lines below only
            // add closing by a tap and after 3 seconds.
            base.InitForm();
            var type = CurrentUIType;
            type.EnableTapEvent = true;
            type.EnableTapAutoDestroy = true;
            type.IsAnimate = true;
            type.AutoDestroySecondTime = 3;
        }
    }
}
