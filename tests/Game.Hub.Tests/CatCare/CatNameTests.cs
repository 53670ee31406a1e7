using Davo3VScene;
using Engine;
using Gallery;

namespace Game.Tests.Hub;

public sealed class CatNameTests
{
    [Fact]
    public void A_cat_is_renamed_from_its_page()
    {
        using var hub = new HubStage(online: true, before: CatCareSamples.Stock);
        hub.Open(Define.UI.CatDetailDialog, new CatDetailInputData { catId = "3" });
        hub.TapSeen("titleBg/Button", 1);
        Assert.Contains("请输入新猫名", hub.Words);
        hub.Seen("InputField").Get<InputField>()!.Text = "汤圆";
        hub.TapSeen("btn_ok", 1.5);
        Assert.Equal("汤圆", hub.Find("catName").Get<Text>()!.Text);
        Assert.Equal("汤圆", ProxyCollection.bagProxy.data!.ownedCat.GetData("3")!.name);
        Assert.DoesNotContain("ChangeNameDialog", hub.Dialogs);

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
            string name = Dialog3D.Nicknames.RandomName();
            if (startsBeforeDoings.FirstOrDefault(name.StartsWith) is { } start) Assert.Contains(name[start.Length..], doings);
        }
    }
}
