/*
 * Checks what a talk with cat 5 does with an answer and how it reads without a translator. Listen
 * gives the cat its words, opens the dialog and advances one tick. Each test then drives the clock
 * and the taps, and reads the dialog or the saved liking.
 */
using ClientDefine;
using Review;

namespace Game.Tests.Hall;

public sealed class CatTalkTests : CatStage
{
    [Theory]
    [InlineData(CatInteractType.AskQuestion, "为了看你的表情", 3, 4)]
    [InlineData(CatInteractType.AskQuestion, "因为杯子想飞", 0, 3)]
    [InlineData(CatInteractType.HideThings, "没看没看", 0, 0)]
    public void Only_the_right_answer_to_a_question_pleases_and_only_once(CatInteractType kind, string answer, int liking, int stays)
    {
        Player.bag.ownedCatTranslator = "21";
        var talk = Listen(kind);
        Assert.DoesNotContain(answer, Words(talk.Object));
        while (!Words(talk.Object).Contains(answer))
            World.Tick();

        // The dialog stands, but nobody has seen the answer yet.
        World.Advance(0.4);
        // This tap skips the half second in TapOn, and the talk still standing five seconds later
        // shows that it was not taken as an answer.
        TapNow(Find(talk, answer));
        World.Advance(5);
        Assert.False(talk.IsDestroyed);
        TapOn(talk, answer);

        if (stays > 0)
        {
            TapOn(talk, "为了看你的表情");
            // With 4, the half second in TapOn plus 3.2 puts this check near 3.7 seconds after the
            // answer and the next near 4.2.
            World.Advance(stays - 0.8);
            Assert.False(talk.IsDestroyed);
            World.Advance(0.5);
        }

        Assert.True(talk.IsDestroyed);
        Assert.Equal(liking, Saved.bag.ownedCats.Find(cat => cat.id == "5")!.likable);
    }

    [Fact]
    public void Without_a_translator_there_are_only_letters()
    {
        var talk = Listen(CatInteractType.AskQuestion);
        World.Advance(5);
        PressBack();
        Assert.Matches("^奶盖 [A-Za-z]{13,} 听不懂啊$", Words(talk.Object));
        TapOn(talk, "听不懂啊");
        Assert.True(talk.IsDestroyed);
    }

    private CatInteractDialog Listen(CatInteractType kind)
    {
        Say("5", kind);

        // A loaded save has empty words instead of none.
        Cat("5").interactWord_cn = "";
        var talk = Popups.ShowCatInteractDialog();
        talk.InitData("5");
        World.Tick();
        return talk;
    }
}
