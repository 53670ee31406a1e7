/*
 * Opens a dialog in a sample state and checks that the back key leaves it in two steps. A tap on
 * one of its buttons leads to an inner page, which is recognised by its arrow button. The first
 * press has to hide the arrow and leave the dialog's own button in place, and the second has to
 * take that button away as well. The player and the UI manager are set up before the sample opens.
 */
using Engine;
using Gallery;
using QVFW;

namespace Game.Tests.Content;

public sealed class BackKeyTests
{
    [Theory]
    [InlineData("Davo3V/Prefabs/WaiterDetailUIForm", "ready", "UpgradeButton", "btn_back")]
    [InlineData("Davo3V/Prefabs/CatDetailUIForm", "main", "DevelopButton", "btn_back")]
    [InlineData("Prefabs/PlayGameScene/ComposeTipsUI", "cats", "skill", "Back")]
    [InlineData("Prefabs/ZodiziHouse/Friend/FriendDialog", "friends", "deleteButton", "backButton")]
    [InlineData("RareviZudiriMatchScene/Prefabs/JoinedListUIForm", "some", "BtnMine", "BtndesignBack")]
    [InlineData("RareviZudiriMatchScene/Prefabs/ZodiziVoteUIForm", "theme", "ButtonVote", "BtnBack")]
    public void The_back_key_leaves_a_page_within_a_dialog_before_the_dialog_itself(string dialog, string sample, string way, string arrow)
    {
        using var log = Engine.Log.Capture();
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        UIManager.GetInstance().InitUIManager("Davo3V");
        Assert.True(Samples.Open(stage.World, dialog, sample));
        stage.World.Advance(2);
        Assert.False(Shows(arrow));

        stage.Tap(Seen(way)!);
        stage.World.Advance(2);
        Assert.True(Shows(arrow));

        GoBack();
        Assert.False(Shows(arrow));
        Assert.True(Shows(way));

        GoBack();
        Assert.False(Shows(way));

        bool Shows(string name) => Seen(name) != null;

        // Looks only at active buttons, so one that is there but hidden gives null, just as a
        // missing one does.
        SceneObject? Seen(string name) => stage.World.FindAll<Button>().Select(button => button.Object)
            .FirstOrDefault(button => button.Name == name && button.Active);

        void GoBack()
        {
            stage.PressBack();
            stage.World.Input.Add(new InputEvent.KeyUp(Key.Escape));
            stage.World.Advance(2);
        }
    }
}
