using Dialog3D;
using Gloabal;
using Task = KVX.Rule.Task;

namespace Game.Tests.Hub;

public sealed class CatCareTaskTests
{
    [Theory]
    [InlineData("19", 5, typeof(TrainCatStep))]
    [InlineData("43", 10, typeof(TrainCatStep))]
    [InlineData("48", 11, typeof(DressCatStep))]
    public void The_tasks_can_be_done_with_an_empty_bag(string id, int level, Type step)
    {
        using var hub = YardTaskTests.Begin(id, level);
        Journey.Finish(new JourneyPlayer(hub.World), (TaskStep)Activator.CreateInstance(step)!);
        Assert.Equal((id, TaskState.Completed), (Task.GetFirstMainTask().id, Task.GetFirstMainTask().state));
    }

    [Theory]
    [InlineData(GuideType.CatCloths_F)]
    [InlineData(GuideType.CatCloths)]
    public void The_guide_dresses_a_cat_from_the_task_s_button_or_from_the_cat_s_page(GuideType guide)
    {
        using var hub = YardTaskTests.Begin("48", 11, GuideType.CatCloths, GuideType.CatCloths_F);
        var player = new JourneyPlayer(hub.World);
        ProxyCollection.bagProxy.BuyCatCloth("1");
        if (guide == GuideType.CatCloths_F) player.GoToTask();
        else hub.Open(Davo3VScene.Define.UI.CatDetailDialog, new Davo3VScene.CatDetailInputData { catId = "5" });
        Assert.Equal(guide, GuideCommand.GetCurrentGuide());
        player.Settle();
        Assert.Equal(TaskState.Completed, Task.GetFirstMainTask().state);
    }

    [Theory]
    [InlineData(GuideType.CatWord_F)]
    [InlineData(GuideType.CatWord)]
    public void The_guide_answers_a_cat_from_the_task_s_button_or_from_the_cat_s_page(GuideType guide)
    {
        using var hub = YardTaskTests.Begin("11", 3, GuideType.CatWord, GuideType.CatWord_F);
        var player = new JourneyPlayer(hub.World);
        string catId = ProxyCollection.bagProxy.data!.ownedCat.datas.First(cat => cat.id != "5").id;
        if (guide == GuideType.CatWord_F) player.GoToTask();
        else hub.Open(Davo3VScene.Define.UI.CatDetailDialog, new Davo3VScene.CatDetailInputData { catId = catId });
        Assert.Equal(guide, GuideCommand.GetCurrentGuide());
        player.Settle();
        Assert.Equal(TaskState.Completed, Task.GetFirstMainTask().state);
    }
}
