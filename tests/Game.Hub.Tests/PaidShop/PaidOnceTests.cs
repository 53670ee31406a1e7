/*
 * Cuts the player's files off after a growing number of writes and checks that a gift code or a
 * letter still adds its diamonds exactly once. Each round claims through CutFiles, where a
 * PowerCutException may end it, then starts a second stage straight on the same MemoryPlayerFiles
 * and claims again. Take does the claiming in both. The other test hands its files to a later
 * stage, where a ranking's prize is claimed from the mail.
 */
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>What the server has given away reaches the bag once, wherever the game is cut off.</summary>
public sealed class PaidOnceTests
{
    /// <summary>
    /// These are the diamonds that each source pays, and Take also picks the source by them, so the
    /// two values must differ.
    /// </summary>
    private const int Code = 50, Letter = 20;

    private static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    [Theory]
    [InlineData(Code)]
    [InlineData(Letter)]
    public void A_gift_code_and_a_letter_pay_once_wherever_the_power_goes(int diamonds)
    {
        var seen = new HashSet<long>();
        // The loop has no bound of its own. It ends with the first round whose claim fits into the
        // allowed writes, so that IsCut stays false.
        for (int writes = 0; ; writes++)
        {
            var disk = new MemoryPlayerFiles();
            var files = new CutFiles(disk);
            long before = 0;
            try
            {
                using var hub = new HubStage(online: true, files: files);
                hub.World.Advance(.5);
                before = Diamonds;
                // Set after the start, so that starting the hub uses up none of the allowed
                // writes.
                files.Left = writes;
                Take(hub, diamonds);
            }
            catch (PowerCutException)
            {
            }

            using var next = new HubStage(online: true, files: disk);
            seen.Add(Diamonds - before);
            // The first Take makes up for a claim that was lost in the cut, and the second must
            // add nothing.
            Take(next, diamonds);
            Take(next, diamonds);
            Assert.Equal(new { writes, Diamonds = before + diamonds }, new { writes, Diamonds });
            if (!files.IsCut)
                break;
        }

        // Both results must have occurred, which shows that the cuts fell before as well as after
        // the moment of payment.
        Assert.Equal([0, diamonds], seen.Order());
    }

    [Fact]
    public void The_prize_of_a_ranking_comes_by_mail()
    {
        var files = new MemoryPlayerFiles();
        using (var hub = new HubStage(online: true, files: files))
        {
            hub.Open("LoveActivityUIForm");
            hub.TapSeen("free/give", 2.5);
        }

        var afterTheRound = new ManualClock { Now = new DateTimeOffset(2026, 3, 3, 10, 0, 0, TimeSpan.FromHours(8)) };
        using var later = new HubStage(online: true, files: files, clock: afterTheRound);
        long before = Diamonds;
        later.Open("MailUIForm");
        later.TapAt(later.World.FindAll<Text>().First(text => text.Object.Active && text.Text == "爱心榜的奖励").Object);
        later.TapSeen("btn_claim", 2);
        Assert.True(Diamonds > before);
        Assert.Equal(1, ProxyCollection.emailProxy.data.emails.Count(mail => mail.isUsed));
    }

    private static void Take(HubStage hub, int diamonds)
    {
        if (diamonds == Code)
        {
            GiftCodes.Redeem("MAOMAO", (_, _) => { });
        }
        else
        {
            hub.Open("MailUIForm");
            hub.TapSeen("touchArea");
            if (hub.Find("btn_claim").Active)
                hub.TapSeen("btn_claim");
        }

        hub.World.Advance(1);
        hub.CloseRewards();
        while (hub.Dialogs.Length > 0)
            hub.PressBack();
    }
}
