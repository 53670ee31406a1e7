/*
 * Checks the decoration view: how pieces are offered, placed, changed and thrown away, and how
 * they are paid for with diamonds, adverts or cards. The constructor brings a cupcake as far as
 * the view with nothing placed on it, and the tests go on from there with the same cook. Offers
 * are opened by tapping a slot, and while the dialog is open Panel.TouchOff keeps the panel from
 * answering. Money, owned pieces and cards live in ProxyCollection, so tests set or read them
 * there and not on the panel.
 */
using System.Numerics;
using CookingScene;
using Engine;
using Gloabal;
using SkiaSharp;

namespace Game.Tests.Desserts;

public sealed class DecorateTests : IDisposable
{
    private const string PigNose = "1058";

    private readonly DessertStage stage = new();
    private readonly DessertCook cook;

    public DecorateTests()
    {
        cook = DessertCook.For(stage.Open(40).Player);
        // The recipe names no faces, so its last step serves the cake and opens the view without
        // placing anything.
        cook.Cook(new Recipe { steps = "选纸杯,面糊,装饰", tools = ",12,1,70,1" });
    }

    private decorate Panel => stage.Kitchen.Decoration;

    /// <summary>
    /// Gathered anew at each use, while the entry of a slot changes with category, page and
    /// purchase.
    /// </summary>
    private AdornSlot[] Slots => [.. Panel.Object.GetAllBelow<AdornSlot>()];

    private static long Diamonds => ProxyCollection.bagProxy.GetCount(GoodsBigType.Money, "1");

    private static bool OwnsNose => ProxyCollection.bagProxy.data.ownedAdorn.GetData(PigNose) != null;

    public void Dispose() => stage.Dispose();

    /// <summary>The panel has no names, and the judge refuses any other decoration than that of the recipe.</summary>
    [Fact]
    public void No_two_decorations_look_alike()
    {
        var decorations = ProxyCollection.adornSourceProxy.data.datas;
        // Groups the rows by their drawn pixels. A group with more than one row means that two
        // pieces cannot be told apart.
        var namesByLook = decorations.ToLookup(row => LookOf($"Cooking/Faceimg/{row.id}"), row => row.name);
        Assert.All(namesByLook, names => Assert.Single(names));

        string LookOf(string picture)
        {
            // Drawn at 50 by 50, so a difference too fine for that size does not count.
            using var pixels = SKBitmap.FromImage(stage.World.Pictures.Load(picture).Rasterize(50, 50));
            return Convert.ToBase64String(pixels.Bytes);
        }
    }

    [Fact]
    public void Only_one_decoration_of_a_recipe_has_to_be_bought_and_they_come_first()
    {
        var catalogue = new AdornCatalogue(ProxyCollection.adornSourceProxy.data.datas, id => id == "1064");
        // The first four digits name a piece and a fifth its colour, so 40425 is piece 4042 in
        // colour 5. Piece 1057 is wanted twice but must be listed once.
        catalogue.Want(",40425,1058,1057,1057,");

        Assert.Equal(1, catalogue.FirstCategory);
        var first = catalogue.Open(1);
        Assert.Equal([("1057", AdornOffer.ForSale), ("1058", AdornOffer.OnLoan)],
            first.TakeWhile(one => one.top).Select(one => (one.id, one.type)));
        // Behind the two wanted pieces the rest must already be in the order of their offers,
        // which is checked against a sorted copy.
        Assert.Equal(first.Skip(2).Select(one => one.type).Order(), first.Skip(2).Select(one => one.type));
        Assert.Equal(AdornOffer.Usable, first.Single(one => one.id == "1064").type);
        Assert.Equal("Cooking/Faceimg/40425", catalogue.Open(4)[0].Picture);
        Assert.Equal(AdornOffer.OnLoan, catalogue.Open(4)[0].type);
    }

    [Fact]
    public void Decorations_are_mirrored_in_turns_recoloured_resized_and_thrown_away()
    {
        cook.Decorate(new Face("40131", new Vector2(-0.4f, 0.3f), 1.5f));
        cook.Decorate(new Face("4013", new Vector2(0.4f, 0.3f)));
        // Pulls the handle far beyond its end, and the turn stops at 180.
        cook.Drag(Panel.Controls.Slidebar_99.Position.AsVector2(), new Vector2(20, 0));
        // The drop lies off the food, so no third piece may appear in the list below, and the
        // controls of the piece must be hidden.
        cook.Drag(Slots[0].Object.Position.AsVector2(), new Vector2(7.5f, -2));

        Assert.Equal([("40131", 1, 1.5, 0f), ("4013", -1, 1, 180)],
            Panel.Placed.Select(one => (one.PictureName, MathF.Sign(one.Object.LocalScale.X), Math.Round(one.Size, 2), one.Turn)));
        Assert.False(Panel.Controls.Slidebar_98.Active);
    }

    [Fact]
    public void A_decoration_lies_where_the_pointer_has_left_it_and_a_nudge_does_not_make_it_jump()
    {
        var food = Panel.food!.Position.AsVector2();
        cook.Drag(Slots[0].Object.Position.AsVector2(), food);
        var star = Panel.Placed.Single().Object;
        Assert.Equal(0, Vector2.Distance(food, star.Position.AsVector2()), 2);

        // Grabs the star 0.05 beside its middle and moves by 0.29. Were its middle to jump to the
        // pointer, it would end 0.34 to the right, outside the range, and 0.05 too high.
        var edge = food + new Vector2(0.05f, 0.05f);
        cook.Stroke(Enumerable.Range(0, 30).Select(tick => edge + new Vector2(tick * 0.01f, 0)));

        Assert.InRange(star.Position.X - food.X, 0.2f, 0.3f);
        Assert.Equal(food.Y, star.Position.Y, 2);
    }

    [Fact]
    public void Pages_end_at_both_sides()
    {
        // Back on the first page does nothing, and so does forward on the second, so the four taps
        // show pages one, two, two and one.
        string[] firsts = Array.ConvertAll(["上一页", "下一页", "下一页", "上一页"], button =>
        {
            cook.Tap(Panel.Object.FindDeep(button)!);
            return Slots[0].Entry!.id;
        });

        Assert.Equal([firsts[0], firsts[1], firsts[1], firsts[0]], firsts);
        Assert.NotEqual(firsts[0], firsts[1]);
    }

    [Fact]
    public void A_decoration_is_paid_once_and_not_without_the_money()
    {
        var nose = OfferNose();
        // Takes away as many diamonds as there are, so the purchase has to fail.
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, -Diamonds);
        stage.Player.Tap("btn_buy");
        Assert.False(OwnsNose);
        Assert.True(Panel.TouchOff);

        // The failed purchase may have opened another dialog on top, which has to go before the
        // offer can be used again.
        if (stage.Player.Dialogs[^1] != "BuyAdornDialog")
            stage.Player.PressBack();

        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, 500);
        // The place is kept beforehand, because the button may be gone by the second tap. Both
        // taps must cost the price only once.
        var buy = stage.Player.PlaceOf(stage.Player.Seen("btn_buy")!);
        stage.Player.Tap(buy, 0.05);
        stage.Player.Tap(buy);
        cook.Drag(nose.Object.Position.AsVector2(), new Vector2(9, -0.3f));

        Assert.True(OwnsNose);
        Assert.Equal(500 - nose.Entry!.price, Diamonds);
        Assert.Equal(PigNose, Panel.Placed.Single().Id);
    }

    [Fact]
    public void Buying_by_a_double_tap_does_not_open_the_offer_behind_the_button()
    {
        cook.Tap(Panel.Object.FindDeep("下一页")!);
        // This slot of the second page lies under the button of the dialog, so one point serves
        // for both.
        var behind = Slots[5];
        Assert.Equal(AdornOffer.ForSale, behind.Entry!.type);
        cook.Tap(Slots[0].Object);
        stage.Player.Wait(0.5);
        var point = stage.Player.PlaceOf(behind.Object);
        // The same point is tapped three times: the first tap buys, the second comes too soon
        // after it and is swallowed, and the third opens the offer behind.
        stage.Player.Tap(point, 0.15);
        Assert.Equal(AdornOffer.Usable, Slots[0].Entry!.type);
        stage.Player.Tap(point, 1);
        Assert.DoesNotContain("BuyAdornDialog", stage.Player.Dialogs);
        stage.Player.Tap(point, 1);
        Assert.Contains("BuyAdornDialog", stage.Player.Dialogs);
    }

    [Fact]
    public void An_advert_pays_for_a_decoration_three_times_a_day()
    {
        var yard = ProxyCollection.yardProxy.data;
        // Leaves one advert for today. The stamp of now keeps the count from being renewed before
        // it is used.
        yard.adornAdCount = 1;
        yard.adornResetCountTime = KVX.Rule.Time.currentStamp;
        long before = Diamonds;

        OfferNose();
        stage.Player.Tap("btn_ad");
        stage.Hub.WatchAdvert(6);
        Assert.True(OwnsNose);
        Assert.Equal(before, Diamonds);
        Assert.False(Panel.TouchOff);

        cook.Tap(Slots.First(slot => slot.Entry?.type == AdornOffer.ForSale).Object);
        stage.Player.Wait(0.5);
        Assert.False(stage.Player.Seen("btn_ad")!.Get<Button>()!.Interactive);

        // A day passes while the dialog is open. The message of a new hour is sent by hand, so
        // that the button is looked at again.
        stage.Hub.Clock.Pass(TimeSpan.FromDays(1).TotalSeconds);
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.HourBegan);
        Assert.True(stage.Player.Seen("btn_ad")!.Get<Button>()!.Interactive);
        stage.Player.Tap("btn_close");
        Assert.False(Panel.TouchOff);
    }

    [Fact]
    public void Who_has_bought_freedom_from_adverts_gets_a_decoration_at_once()
    {
        ProxyCollection.userProxy.SetVipCardType(VipCardType.ad, true);
        int before = Dialog3D.BuyAdornCommand.AdsLeft;
        OfferNose();
        var button = stage.Player.PlaceOf(stage.Player.Seen("btn_ad")!);
        // Two taps on the same place must use up one advert, not two.
        stage.Player.Tap(button, 0.4);
        stage.Player.Tap(button);

        Assert.True(OwnsNose);
        Assert.False(Panel.TouchOff);
        Assert.Equal(before - 1, Dialog3D.BuyAdornCommand.AdsLeft);
        Assert.DoesNotContain("BuyAdornDialog", stage.Player.Dialogs);
    }

    /// <summary>The dialog of the cards has a tab for each of the two.</summary>
    [Theory]
    [InlineData("play")]
    [InlineData("decorations")]
    public void A_card_for_all_decorations_frees_them_once_its_dialog_is_closed(string card)
    {
        OfferNose();
        // Closing the cards without having bought one must leave the offer open, so the first
        // round is the counter-check to the second.
        CloseCards();
        Assert.Contains("BuyAdornDialog", stage.Player.Dialogs);

        if (card == "play")
            ProxyCollection.userProxy.SetSpecialCard(SpecialCardType.Play, true);
        else
            ProxyCollection.userProxy.SetVipCardType(VipCardType.Adorn, true);

        CloseCards();
        Assert.DoesNotContain("BuyAdornDialog", stage.Player.Dialogs);
        Assert.DoesNotContain(Slots, slot => slot.q2.Active);
        Assert.False(Panel.TouchOff);

        // Only the message is sent that the dialog of the cards has closed. The wait lets the
        // panel act on it.
        void CloseCards()
        {
            KVX.Broadcast.Send(Dialog3D.DialogBroadcast.DialogClosed, Dialog3D.Define.UIName.VIPCard);
            stage.Player.Wait(1);
        }
    }

    /// <summary>
    /// Opens the dialog for a piece that is on the page shown now, and returns its slot for the
    /// entry and the price.
    /// </summary>
    private AdornSlot OfferNose()
    {
        var nose = Slots.Single(slot => slot.Entry?.id == PigNose);
        cook.Tap(nose.Object);
        stage.Player.Wait(0.5);
        return nose;
    }
}
