using System.Collections;
using Dialog3D;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>The ways out that every kitchen offers after a won run.</summary>
internal static class WonRun
{
    private const string Dialog = Dialog3D.Define.UIName.NewFoodMenu_Unlock;

    private static UIManager Forms => UIManager.GetInstance();
    private static GuildProxy Guild => Facade.GetInstance().InstanceProxy<GuildProxy>();

    /// <summary>Announces the new dish of the menu, and leaves when the player has seen it.</summary>
    /// <param name="delay">Seconds in which the result can be admired, as the dialog hides it.</param>
    public static IEnumerator popclose(CookingGame game, float delay)
    {
        yield return Wait.Seconds(delay);

        // Whoever looks at the photo is left in peace.
        yield return Wait.While(() => game.IsSharing);

        // The back button may have been quicker.
        if (game.goback.Alive() == null)
            yield break;

        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Dialog, CookingRun.Record.foodId);
        yield return Wait.While(() => Forms.HasUI(Dialog));
        if (game.goback.Alive() != null)
            CookingRun.Win();
    }

    /// <summary>Shows the back button, and beside it the guild's if a member has made an entry for the contest.</summary>
    public static void ShowGoBack(SceneObject back, SceneObject? guildButton)
    {
        var besideGuild = back.Rect!.Offset;
        back.Rect.Offset = besideGuild with { X = 0 };
        back.PopIn().Ease(guildButton == null ? Ease.OutBack : Ease.OutSine);
        if (guildButton == null || CookingRun.Record.type != CookingType.Challenge)
            return;

        Guild.FindMyGuild(guild =>
        {
            if (guild < 1 || back.Alive() == null)
                return;

            back.Rect.Offset = besideGuild;
            guildButton.PopIn();
        }, needwait: false);
    }
}
