using Gloabal;

namespace Davo3VScene;

/// <summary>Fills the slots in the order of the list. A material whose units are too large is passed over for a smaller one.</summary>
public sealed class MaterialsAutoAddCommand : MaterialsCommand
{
    public override void Execute(INotification notification)
    {
        if (!CheckRoom())
            return;

        int chosenBefore = Shown.selectMaterialsList.Count;

        foreach (var material in Shown.materialsList)
        {
            while (CanTake(material))
                Shown.Select(material);
        }

        if (Shown.selectMaterialsList.Count == chosenBefore && Shown.materialsList.Exists(material => material.count > 0))
            PopuInitDataCommand.Show(TooMuch);

        Show(notification.Name);
    }
}
