using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>
/// Fills the slots in the order of the list. A material whose units are too large is passed over for a smaller one. What is rare comes
/// first, so the player is asked before any of that is used.
/// </summary>
public sealed class MaterialsAutoAddCommand : MaterialsCommand
{
    private bool HasPlain => Shown.materialsList.Exists(material => !material.IsRare && CanTake(material));

    public override void Execute(INotification notification)
    {
        if (!CheckRoom())
            return;

        // A player who keeps what is rare is asked again when nothing else is left.
        bool isUndecided = Shown.usesRare == null || (Shown.usesRare == false && !HasPlain);
        if (isUndecided && Shown.materialsList.Find(material => material.IsRare && CanTake(material)) is { } rare)
        {
            Ask(rare);
            return;
        }

        int chosenBefore = Shown.selectMaterialsList.Count;

        foreach (var material in Shown.materialsList.Where(material => Shown.usesRare == true || !material.IsRare))
        {
            while (CanTake(material))
                Shown.Select(material);
        }

        if (Shown.selectMaterialsList.Count == chosenBefore && Shown.materialsList.Exists(material => material.count > 0))
            PopuInitDataCommand.Show(TooMuch);

        Show(notification.Name);
    }

    private void Ask(FoodUpgradeMaterialsViewData rare)
    {
        KVX.Rule.Base.PopupMessage($"「{rare.name}」很难得，也一起用掉吗？", "先留着", "用掉",
            () => GoOn(usesRare: false), () => GoOn(usesRare: true), LossButton.Right);

        void GoOn(bool usesRare)
        {
            Shown.usesRare = usesRare;
            if (usesRare || HasPlain)
                Facade.SendCommand(Define.Notify.FoodUpgrade_AutoAdd);
        }
    }
}
