/*
 * Taps priced buttons with an empty purse and checks that the refusal names the right amount.
 * FormTour supplies pairs of form and sample; Open brings up each pair, takes the money away and
 * registers commands that the dialogs rely on. ListPriced picks the buttons, KeyOf recognises them
 * after a reopening, and MissingAmount reads the answer from the forms that a tap has opened.
 * Faults are gathered over the whole tour and reported together.
 */
using System.Text.RegularExpressions;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gallery;
using Gloabal;
using QVFW;

namespace Game.Tests.Content;

/// <summary>All buttons with a price on them, in all forms, tapped by somebody who owns nothing.</summary>
public sealed partial class PriceTests
{
    /// <summary>What the form below a dialog does when the dialog's buttons are tapped. A sample opens the dialog alone.</summary>
    private static readonly Dictionary<string, Func<ICommand>> below = new()
    {
        [LevelScene.ProConst.Notify.COMMAND_NoStep] = () => new LevelScene.NoStepCommand(),
        [PurchaseScene.ProConst.Notify.COMMAND_BuyTicket] = () => new PurchaseScene.BuyTicketCommand(),
        [Davo3VScene.Define.Notify.TakeoutActivity_GetReward] = () => new TakeoutActivityGetRewardCommand(),
    };

    private static UIManager Forms => UIManager.GetInstance();

    [Fact]
    public void Each_button_with_a_price_tells_who_has_no_money_how_much_is_missing()
    {
        using var log = Engine.Log.Capture();
        using var stage = new FormStage(GameContent.Index);
        var asked = new HashSet<string>();
        var faults = new List<string>();
        int answered = 0;
        foreach (var (form, sample) in FormTour.Begin(stage.World))
        {
            Open(stage, form, sample);
            // The keys are listed before the first tap, so reopening the form inside the loop
            // can't disturb them. Adding to the set filters out a button that another sample of
            // the same form has already shown.
            foreach (string key in ListPriced(stage.World).ConvertAll(KeyOf).Where(key => asked.Add(form + key)))
            {
                // An earlier tap may have changed or closed the form, so each button is tried on a
                // newly opened one and has to be found again by its key. If it no longer shows, it
                // is skipped.
                Open(stage, form, sample);
                if (ListPriced(stage.World).Find(button => KeyOf(button) == key) is not { } button)
                    continue;

                // Read before the tap, which may change what the button says.
                string[] prices = [.. NumbersOn(button)];
                var before = Forms.GetAllForms().ToHashSet();
                stage.Tap(button);
                stage.World.Advance(1);
                string[] opened = [.. Forms.GetAllForms().Where(name => !before.Contains(name))];
                // With no money at all, the missing amount is the whole price: a button that shows
                // 1.5K must be answered with 1.5K. If something else opens, such as details, that
                // is accepted but not counted as a refusal. If nothing opens, that is a fault.
                if (MissingAmount(opened) is { } missing)
                {
                    answered++;
                    if (!prices.Contains(missing))
                        faults.Add($"{form} {sample} {key}: {missing} is missing");
                }
                else if (opened.Length == 0)
                {
                    faults.Add($"{form} {sample} {key}: no answer");
                }
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        // Keeps the test from passing because hardly any button was found or refused.
        Assert.True(answered > 20, $"Only {answered} of {asked.Count} buttons refused");
    }

    private static void Open(FormStage stage, string form, string sample)
    {
        FormTour.Open(stage.World, form, sample);
        // Comes after the opening, so that money which the sample hands out is gone as well.
        PlayerProgress.SetAllMoney(0);
        foreach (var (name, make) in below)
        {
            Facade.GetInstance().RegisterCommand(name, make);
        }

        stage.World.Advance(1.5);
    }

    /// <summary>The rows of lists only open the details of what they show, and a button as large as the screen only goes on.</summary>
    private static List<SceneObject> ListPriced(World world) => world.FindAll<Button>()
        .Where(button => button.Object.Active && button.Interactive && world.DrawOrder.CenterOnScreen(button.Object) != null
            && !button.Object.FullPath.Contains("Row(Clone)") && button.Object.Rect!.Height < World.Screen.Y / 2
            && button.Object.GetAllBelow<Image>().Exists(image => image.Object.Active && image.Picture?.Name.Contains("Money") == true)
            && NumbersOn(button.Object).Any())
        .Select(button => button.Object).ToList();

    /// <summary>
    /// Name and visible words together, as several buttons may share a name. A button whose price
    /// has changed counts as another one.
    /// </summary>
    private static string KeyOf(SceneObject button) => $"{button.Name} {string.Join('|', WordsIn(button))}";

    private static IEnumerable<string> WordsIn(SceneObject thing) =>
        thing.GetAllBelow<Text>().Where(text => text.Object.Active).Select(text => text.Text);

    private static IEnumerable<string> NumbersOn(SceneObject button) => WordsIn(button).Where(text => Amount().IsMatch(text));

    /// <summary>What the answer says is missing; null when something else has opened, such as the details of the goods.</summary>
    private static string? MissingAmount(string[] opened)
    {
        string? answer = Array.Find(
            opened, name => name is nameof(MoneyNotEnoughUIForm) or ProConst.UIForm.PopuMessage_Form or "RMBShopDialog");
        // Without a known answer the words are empty, nothing matches, and the result is null.
        string words = answer == null ? "" : string.Join('\n', WordsIn(Forms.GetForm(answer)!.Object));
        return Missing().Match(words) is { Success: true } found ? found.Groups[1].Value : null;
    }

    /// <summary>
    /// The whole text must be an amount: "12800" and "1.5K" are, "x3" isn't.
    /// </summary>
    [GeneratedRegex(@"^[\d.]+[KMB]?$")]
    private static partial Regex Amount();

    [GeneratedRegex(@"还差 ?([\d.]+[KMB]?)")]
    private static partial Regex Missing();
}
