/*
 * Checks when cats get a word for the player, which word it is, and how tasks, the guide and the
 * journey lead to it. Cats and Words read the player's data afresh on each use, so they show what
 * the open stage has just changed, and a stage must be opened before them. Some tests move the
 * time of a whole stage on, while those on the choice of words call CatWords directly.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using static Gloabal.CatInteractType;

namespace Game.Tests.Hub.Cats;

public sealed class CatWordTests
{
    private static List<CatOwnedInfo> Cats => ProxyCollection.bagProxy.data.ownedCat.datas;

    /// <summary>
    /// PendingType may give null for a cat with nothing to say; OfType drops those, so the count is
    /// the number of cats that wait for an answer.
    /// </summary>
    private static List<CatInteractType> Words => [.. Cats.Select(CatWords.PendingType).OfType<CatInteractType>()];

    [Fact]
    public void A_third_of_the_cats_greet_and_new_words_wait_for_the_answers_and_for_ten_minutes()
    {
        using var stage = new CatStage();
        var clock = (ManualClock)stage.World.Time.Host;
        Assert.Equal(Enumerable.Repeat(Hello, 9), Words);

        // An empty basin drops all words but greetings, and starts the ten minutes anew.
        ProxyCollection.feedProxy.SetFoodNum(0);
        Assert.Equal(9, Words.Count);

        Cats.ForEach(cat => cat.hasInteract = false);
        // 595 + 2 seconds stay short of the 600 that must pass, and the 6 after them lead beyond
        // it, to 603.
        clock.Pass(595);
        stage.World.Advance(2);
        Assert.Empty(Words);
        stage.World.Advance(6);
        Assert.Equal(9, Words.Count);
        // Two rounds of nine make 18 only if the second chose cats that had no word in the first.
        Assert.Equal(18, Cats.Count(cat => cat.interactId != ""));

        // A task to answer a cat doesn't let the player wait.
        Cats.ForEach(cat => cat.hasInteract = false);
        KVX.MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Refresh_CatSpeak);
        Assert.Equal(9, Words.Count);
    }

    [Theory]
    [InlineData("3#1")]
    [InlineData("1#2")]
    public void Tasks_about_cats_lead_to_a_cat(string way)
    {
        using var stage = new CatStage();
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, KVX.Rule.Task.ParseRedirect(way));
        float middle = stage.Hub.X;
        // 8.5 units to each side of the view's middle count as in sight. Way 3#1 asks for a cat
        // that shows its word, 1#2 for one outside the yard.
        Assert.Contains(stage.Director.Cats, cat => MathF.Abs(cat.Object.Position.X - middle) < 8.5f
            && (way == "3#1" ? cat.Bubbles.IsTalk : !cat.IsInYard));
    }

    /// <summary>Cats at play hide their words until they sit down again.</summary>
    [Fact]
    public void A_task_to_talk_with_a_cat_brings_out_a_word_that_is_hidden()
    {
        using var stage = new CatStage();
        var cats = stage.Director.Cats.ToList();
        cats.ForEach(cat => cat.Bubbles.TalkOff());
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, KVX.Rule.Task.ParseRedirect("3#1"));
        var speaker = Assert.Single(cats, cat => cat.Bubbles.IsTalk);
        Assert.InRange(speaker.Object.Position.X, stage.Hub.X - 8.5f, stage.Hub.X + 8.5f);
    }

    [Fact]
    public void Cats_that_have_greeted_say_what_suits_their_character()
    {
        using var hub = new HubStage();
        var table = ProxyCollection.GetFacade().InstanceProxy<InteractSourceProxy>();
        var types = new HashSet<CatInteractType>();
        // The choice varies, so 80 rounds give each kind of word a chance to turn up. The cats are
        // set back first in each round, as an open word or an old parameter would blur the checks
        // below.
        for (int round = 0; round < 80; round++)
        {
            Cats.ForEach(cat =>
            {
                cat.hasInteract = false;
                cat.interactId = "81";
                cat.interactParam = "";
            });
            CatWords.CalculateInteractWordRule(Cats);

            foreach (var cat in Cats.Where(cat => cat.hasInteract))
            {
                var row = table.datas.Single(row => row.id == cat.interactId);
                Assert.Equal(ProxyCollection.catSourceProxy.GetData(cat.id)!.character, row.characterType);
                Assert.Equal(row.interactType == Snacks_Specified, cat.interactParam != "");
                types.Add(row.interactType);
            }
        }

        // Order sorts by enum value, so the expected list follows that order. Equality also shows
        // that no cat got Hello again.
        Assert.Equal([Snacks, SpeakFreely, Snacks_Specified, AskQuestion], types.Order());
    }

    [Theory]
    [InlineData(1, 0, "15 50 15 20")]
    [InlineData(1, 99999, "23 76")]
    [InlineData(30, 0, "71 28")]
    [InlineData(30, 99999999, "100")]
    public void A_cat_that_cannot_grow_asks_for_less(int level, int likable, string percents)
    {
        using var hub = new HubStage();
        // The high likable leaves two of the four shares, level 30 leaves two as well, and both
        // together leave one. The shares needn't add up to 100: 23 + 76 is 99.
        var scale = CatWords.GetWordScale(new CatOwnedInfo { level = level, likable = likable });
        Assert.Equal(percents, string.Join(" ", scale.Select(word => word.Percent)));
    }

    [Fact]
    public void The_journey_finds_a_cat_with_a_word_and_opens_it()
    {
        using var hub = new HubStage();
        var player = new JourneyPlayer(hub.World);
        var pages = CatStage.WatchPages();
        // Assert.Contains stops at the first try that succeeds, so later tries can't open a second
        // page and upset Assert.Single.
        Assert.Contains(Enumerable.Range(0, 10), _ => CatWordStep.OpenWord(player));
        var page = Assert.Single(pages);
        Assert.True(Cats.Find(cat => cat.id == page.catId)!.hasInteract);
        Assert.Equal(1, page.status);
    }

    [Fact]
    public void The_guide_can_be_followed_at_the_level_of_its_task_and_gives_the_hub_back()
    {
        using var hub = new HubStage(shopLevel: 3);
        QVFW.SysConfig.GuideOn = true;
        Davo3V4GuideCommand.StartGuide(GuideCommand.CheckGuide(GuideType.CatWord_F));
        hub.World.Advance(4);
        Assert.True(hub.World.Find("Frame_Guide/guide_cat_5")!.Get<YardCat3D>()!.Bubbles.IsTalk);
        new JourneyPlayer(hub.World).Settle();
        hub.World.Advance(3);
        Assert.Equal(GuideType.None, GuideCommand.CheckGuide(GuideType.CatWord_F));
        Assert.Empty(hub.Dialogs);
        Assert.NotEmpty(hub.World.FindAny<CatCyc3D>()!.Cats);
    }
}
