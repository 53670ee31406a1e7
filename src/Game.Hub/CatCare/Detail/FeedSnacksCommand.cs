using Gloabal;

namespace Davo3VScene;

/// <summary>Feeds one piece of each chosen snack. The bag's answer rebuilds the dialog.</summary>
public sealed class FeedSnacksCommand : CatDetailCommand
{
    /// <summary>The notification that the cat eats. Its body holds the pictures of the snacks.</summary>
    public const string Served = "CatDetail_Served";

    public override void Execute(INotification notification)
    {
        var chosen = Shown.selectSnacksList;
        if (chosen.Count == 0 || Owned is not { } cat)
            return;

        if (PromptOf(cat)?.interactType is CatInteractType.Snacks or CatInteractType.Snacks_Specified)
        {
            EndPrompt(cat);
            KVX.Rule.Task.MakeStatistics(TaskType.Count_Cat_Interact_FeedSnacks, 1);
        }

        Shown.interactData = new();
        int exp = Shown.addLikable;
        SendNotification(Served, chosen.ConvertAll(card => card.imgSprite));
        chosen.ForEach(card => Bag.ConsumeCount(GoodsBigType.Snacks, card.id, 1, isAutoSave: false));
        Bag.Save(GoodsBigType.Snacks);
        Act(Change3DCatActionCommand.Eat);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_TrainCat, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Cat_Interact, 1);
        Bag.AddCatExp(cat.id, exp);
    }
}
