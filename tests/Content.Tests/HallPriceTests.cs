/*
 * Opens the popups of the hall for a player without money, taps each button that shows a price,
 * and expects an answer that names the missing amount. As nothing is owned, that amount has to be
 * the price itself. A form is opened anew before each tap, so buttons are remembered by KeyOf, a
 * text of name and labels, and not as objects. OwnNothing empties the purse while a sample is
 * prepared and again after it has opened.
 */
using System.Text.RegularExpressions;
using Engine;
using Gallery;
using KVX;

namespace Game.Tests.Content;

/// <summary>All buttons of the hall that cost coins, stars or tickets, tapped by somebody who owns nothing.</summary>
public sealed partial class HallPriceTests
{
    private const string Buy = "btn_buy";
    private const string ForNothing = "免费接单"; // an advert instead of a ticket
    /// <summary>
    /// Guards against a search that finds hardly any buttons and would pass without having tested
    /// anything.
    /// </summary>
    private const int FewestAsked = 25;

    /// <summary>
    /// Buttons that show what the player has. They carry a money picture and a number as well, so
    /// Priced has to leave them out by name.
    /// </summary>
    private static readonly string[] purse = ["btn_goldcoin", "btn_star", "btn_ticket"];
    private static readonly string[] money = ["Sprites/Common/coin", "Sprites/Common/star", "Sprites/Goods/24"];

    /// <summary>Popups that only ask. Whoever opens them pays, and a sample opens them alone.</summary>
    private static readonly string[] asking = ["Prefabs/PetShop/v2/Buy", "Prefabs/Purchase/", "Prefabs/Yard/AD/AdMessagePopup"];

    [Fact]
    public void Each_button_with_a_price_tells_who_has_no_money_how_much_is_missing()
    {
        using var log = Engine.Log.Capture();
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        // The event is static and outlives this test, so the handler is taken off again in the
        // finally block. Otherwise later samples would be prepared without money, too.
        Samples.Prepared += OwnNothing;
        try
        {
            var asked = new HashSet<string>();
            var faults = new List<string>();
            foreach (var (form, sample) in Popups(stage.World))
            {
                Open(stage.World, form, sample);
                // ConvertAll makes the keys before the loop opens the form again and its buttons
                // are replaced. Add is false for a key that the same form has shown in an earlier
                // sample, so that one is tapped only once.
                foreach (string key in Priced(stage.World).ConvertAll(KeyOf).Where(key => asked.Add($"{form} {key}")))
                {
                    Open(stage.World, form, sample);
                    string answer = Tap(stage, key);
                    // A key with the label 120 needs the answer "还差 120" or "还差120". Without a
                    // match the group is empty, which equals no number, so silence is reported,
                    // too.
                    if (!answer.Contains(ForNothing) && !NumbersIn(key).Contains(Missing().Match(answer).Groups[1].Value))
                        faults.Add($"{form} {sample} {key}: {answer}");
                }
            }

            Assert.True(faults.Count == 0, string.Join('\n', faults));
            Assert.True(asked.Count >= FewestAsked, $"Only {asked.Count} buttons have a price");
        }
        finally
        {
            Samples.Prepared -= OwnNothing;
        }
    }

    private static List<(string Form, string Sample)> Popups(World world) =>
        FormTour.List(world).FindAll(one => FormTour.IsOfHall(one.Form) && !Array.Exists(asking, one.Form.StartsWith));

    private static void OwnNothing()
    {
        if (ResourceManager.Instance.PlayerData is not { } player)
            return;

        player.allIncome = 0;
        player.allStar = 0;
        player.takeoutFreeTicketCount = 0;
        player.bag.ownedTakeoutTicket = 0;
    }

    private static void Open(World world, string form, string sample)
    {
        FormTour.Open(world, form, sample);
        OwnNothing();
        world.Advance(1.2);
    }

    /// <summary>Taps a button, and then the one that buys, if what has opened only shows the goods.</summary>
    /// <returns>All words that this has brought.</returns>
    private static string Tap(FormStage stage, string key)
    {
        // This answer has no number in it, so a button that doesn't come back is reported by the
        // caller.
        if (Priced(stage.World).Find(button => KeyOf(button) == key) is not { } button)
            return "has gone";

        // Remembers the words that were there before the tap, so that a text which stood on the
        // form all along can't pass for an answer.
        var before = Words(stage.World).ToHashSet();
        stage.Tap(button);
        stage.World.Advance(0.7);
        // The second tap comes only when no missing amount is in sight yet, and it goes to the
        // last dialog in the list, if that has an active button to buy.
        if (!Words(stage.World).Any(Missing().IsMatch)
            && stage.World.FindAll<Zodizi.BaseDialog>()[^1].Object.FindDeep(Buy) is { Active: true } buys)
        {
            stage.Tap(buys);
            stage.World.Advance(0.7);
        }

        return string.Join(' ', Words(stage.World).Where(word => !before.Contains(word)));
    }

    /// <summary>A tap on what the player owns leads to the shop, and isn't a price. Locked goods can't be bought at all.</summary>
    private static List<SceneObject> Priced(World world) => world.FindAll<Button>()
        .Where(button => button.Object.Active && button.Interactive && world.DrawOrder.CenterOnScreen(button.Object) != null
            && !purse.Contains(button.Name)
            && Array.Exists(money, name => Shows(button.Object, name)) && !Shows(button.Object, "Icon/lock")
            && NumbersIn(KeyOf(button.Object)).Any())
        .Select(button => button.Object).ToList();

    /// <summary>A picture may have several names, so its own says nothing.</summary>
    private static bool Shows(SceneObject button, string picture)
    {
        var wanted = button.World.Pictures.Load(picture);
        return button.GetAllBelow<Image>().Exists(image => image.Object.Active && image.Picture == wanted);
    }

    /// <summary>
    /// Hidden labels are left out. A button btn_a with the labels 120 and 买 has the key "btn_a
    /// 120|买". A label that changed from one opening to the next would make its button count as
    /// gone.
    /// </summary>
    private static string KeyOf(SceneObject button) =>
        $"{button.Name} {string.Join('|', button.GetAllBelow<Text>().Where(text => text.Object.Active).Select(text => text.Text))}";

    private static IEnumerable<string> NumbersIn(string words) => Amount().Matches(words).Select(match => match.Value);

    private static IEnumerable<string> Words(World world) =>
        world.FindAll<Text>().Where(text => text.Object.Active && text.Text.Length > 0).Select(text => text.Text);

    [GeneratedRegex(@"\d+")]
    private static partial Regex Amount();

    [GeneratedRegex(@"还差 ?(\d+)")]
    private static partial Regex Missing();
}
