/*
 * Checks how cats get names: typed in on the cat's page, or drawn at random. The first test
 * follows a new name from the dialog to the save, the task's label and the customers' talk. The
 * second compares drawn names with the word lists in the game's content.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gallery;

namespace Game.Tests.Hub;

public sealed class CatNameTests
{
    [Fact]
    public void A_cat_is_renamed_from_its_page()
    {
        // The stock comes first, then the task that names cat 3, so that the hub opens with that
        // cat's name in its task label.
        using var hub = new HubStage(online: true, before: () =>
        {
            CatCareSamples.Stock();
            AskToDress("3");
        });
        hub.Open(Davo3VScene.Define.UI.CatDetailDialog, new CatDetailInputData { catId = "3" });
        hub.TapSeen("titleBg/Button", 1);
        Assert.Contains("请输入新猫名", hub.Words);
        hub.Seen("InputField").Get<InputField>()!.Text = "汤圆";
        hub.TapSeen("btn_ok", 1.5);
        Assert.Equal("汤圆", hub.Find("catName").Get<Text>()!.Text);
        Assert.Equal("汤圆", ProxyCollection.bagProxy.data.ownedCat.GetData("3")!.name);
        Assert.DoesNotContain("ChangeNameDialog", hub.Dialogs);
        Assert.Contains("汤圆", hub.World.FindAny<MainView>()!.viewHolder.btnTask.Object.Need<Text>("Task/Progress/title").Text);

        var bubble = CustomerMessageBlock.Over(hub.World.FindAny<BarCustomer3D>()!);
        Assert.Contains("汤圆", bubble.GetRandomMessage(CustomerMessageBlock.CustMessageAction.PlayCat, 3));
    }

    [Fact]
    public void Names_by_dice_are_made_of_parts_that_fit()
    {
        using var hub = new HubStage();
        string[][] lists = [.. hub.World.Content.ReadText("Dialog/Config/nickname")!.Split('\n').Select(line => line.Split(','))];
        string[] startsBeforeDoings = lists[3];
        string[] doings = lists[4];
        for (int i = 0; i < 500; i++)
        {
            string name = Nicknames.RandomName();
            // A name without such a beginning gives null and is passed over. Otherwise what
            // remains after the beginning must be one of the doings as a whole.
            if (startsBeforeDoings.FirstOrDefault(name.StartsWith) is { } start)
                Assert.Contains(name[start.Length..], doings);
        }
    }

    /// <summary>Makes it the shop's next task to dress a cat.</summary>
    private static void AskToDress(string cat)
    {
        // The row is found by its parameter, so for cat 3 it must read 2,6,3.
        var task = ProxyCollection.taskSourceProxy.data.shop.Find(row => row.param1 == "2,6," + cat)!;
        // The level has to be raised before tasks are unlocked, and the earlier ones are finished
        // last so that this one comes first.
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = task.unlockShopLevel;
        KVX.Rule.Task.UnlockShopTask();
        PlayerProgress.FinishTasksBefore(task.id);
    }
}
