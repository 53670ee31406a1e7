/*
 * Checks shop tasks about cats by starting the hub at one given task and playing it through with a
 * JourneyPlayer. YardTaskTests.Begin sets up the shop with the task's id, level and any guides
 * left to show. Either a journey step or a guide then does the work, and the state of the first
 * main task gives the verdict. The hub is disposed at the end of each test.
 */
using Dialog3D;
using Gloabal;
using Task = KVX.Rule.Task;

namespace Game.Tests.Hub;

public sealed class CatCareTaskTests
{
    [Theory]
    [InlineData("19", 8, typeof(TrainCatStep))]
    [InlineData("43", 10, typeof(TrainCatStep))]
    [InlineData("48", 11, typeof(DressCatStep))]
    [InlineData("89", 19, typeof(TrainCatStep))]
    public void The_tasks_can_be_done_with_an_empty_bag(string id, int level, Type step)
    {
        using var hub = YardTaskTests.Begin(id, level);
        // The step comes as a Type because attribute arguments must be constants. Activator needs
        // it to have a parameterless constructor.
        Journey.Finish(new JourneyPlayer(hub.World), (TaskStep)Activator.CreateInstance(step)!);
        Assert.Equal(id, Task.GetFirstMainTask().id);
        Assert.Equal(TaskState.Completed, Task.GetFirstMainTask().state);
    }

    /// <summary>Such a cat may wear something else already.</summary>
    [Fact]
    public void A_task_for_a_piece_waits_until_its_cat_wears_that_one()
    {
        const string Inspector = "4", Scarf = "1", Vest = "2";
        using var hub = YardTaskTests.Begin("417", 23);
        var bag = ProxyCollection.bagProxy;
        bag.BuyCatCloth(Vest);
        bag.BuyCatCloth(Scarf);
        bag.UpdateCatTagList(Inspector, Vest);
        // Leaves the cat in the vest while the scarf lies unused in the bag, so neither owning the
        // scarf nor wearing some other piece may complete the task.
        bag.ChangeCatCloth(Vest, "");
        Assert.Equal(TaskState.None, Task.GetFirstMainTask().state);

        Journey.Finish(new JourneyPlayer(hub.World), new DressCatStep());
        Assert.Equal(Scarf, bag.data.ownedCat.GetData(Inspector)!.clothId);
    }

    [Theory]
    [InlineData("48", 11, GuideType.CatCloths, GuideType.CatCloths_F, false)]
    [InlineData("48", 11, GuideType.CatCloths, GuideType.CatCloths_F, true)]
    [InlineData("11", 3, GuideType.CatWord, GuideType.CatWord_F, false)]
    [InlineData("11", 3, GuideType.CatWord, GuideType.CatWord_F, true)]
    public void A_guide_does_the_task_from_the_task_s_button_or_from_any_cat_s_page(
        string task, int level, GuideType onPage, GuideType ofButton, bool opensPage)
    {
        using var hub = YardTaskTests.Begin(task, level, onPage, ofButton);
        var player = new JourneyPlayer(hub.World);
        ProxyCollection.bagProxy.BuyCatCloth("1");
        // Takes the first owned cat other than 5, so the page that opens need not be one the task
        // has picked.
        string catId = ProxyCollection.bagProxy.data.ownedCat.datas.First(cat => cat.id != "5").id;
        if (opensPage)
            hub.Open(Davo3VScene.Define.UI.CatDetailDialog, new Davo3VScene.CatDetailInputData { catId = catId });
        else
            player.GoToTask();

        // The guide must be read before Settle, which plays on until the task is completed. The
        // page and the task's button each start a guide of their own.
        Assert.Equal(opensPage ? onPage : ofButton, GuideCommand.GetCurrentGuide());
        player.Settle();
        Assert.Equal(TaskState.Completed, Task.GetFirstMainTask().state);
    }
}
