/*
 * Plays the task of asking the guild for power and tests that it gets done. Does picks the task by
 * its kind; Work goes to the task and then either joins a guild or taps the button that asks for
 * help. Joining ends the turn without asking, so a player without a guild needs Work to run once
 * more.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Guild.Tests;

/// <summary>Asks the guild for power. Who has no guild yet joins the first one that takes anybody.</summary>
public sealed class AskGuildStep : TaskStep
{
    private static bool IsMember => Facade.GetInstance().InstanceProxy<GuildProxy>().guildID != "0";

    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_Union_PowerHelp;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        if (!IsMember)
        {
            Join(player);
            return;
        }

        player.Tap("Btm/BtnAskHelp", 1);
        // When the first main task stands at the same count as this one, the player returns after
        // four hours, as long as the button counts down after a request.
        if (KVX.Rule.Task.GetFirstMainTask().currentNum == task.currentNum)
            player.ComeBackAfter(TimeSpan.FromHours(4));
    }

    private static void Join(JourneyPlayer player)
    {
        var offers = player.World.FindAll<Button>()
            .FindAll(button => button.Object is { Name: "Button", Parent.Name: "content", Active: true });
        foreach (var offer in offers)
        {
            // Membership is read again before each tap, because the previous offer may have let
            // the player in; the check after the loop covers the last offer.
            if (IsMember)
                return;

            player.Tap(offer.Object, 2);
        }

        if (!IsMember)
            throw player.Stuck("no guild takes new members");
    }
}

public sealed class AskGuildStepTests
{
    [Fact]
    public void The_main_task_leads_to_the_guilds_and_is_done_once_one_of_them_was_asked()
    {
        using var hub = new HubStage(shopLevel: 32, online: true);
        KVX.Rule.Task.UnlockShopTask();
        PlayerProgress.FinishTasksBefore("316");
        Journey.Finish(new JourneyPlayer(hub.World), new AskGuildStep());
        Assert.Equal("316", KVX.Rule.Task.GetFirstMainTask().id);
    }
}
