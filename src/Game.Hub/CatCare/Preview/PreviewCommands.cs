using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>Puts the cat with the id in the body on the preview stage.</summary>
public sealed class Show3DCatCommand : LoggedCommand
{
    protected override void Run(INotification notification) => CatPreview.Show(notification.Body as string ?? "");
}

public sealed class Delete3DCatCommand : LoggedCommand
{
    protected override void Run(INotification notification) => CatPreview.Current?.Object.DestroyNow();
}

/// <summary>Dresses the preview cat in the cloth with the id in the body; an empty one undresses it.</summary>
public sealed class Change3DCatClothCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var clothes = CatPreview.Current?.Cat?.Poses.CatCloth?.Get<CatCloth>();
        clothes?.SwtichCloth(Cell.Number(notification.Body as string), CatCloth.ForPreview);
    }
}

/// <summary>Lets the cats of the hub put on what the bag says they wear.</summary>
public sealed class RefreshGroundCatCommand : LoggedCommand
{
    protected override void Run(INotification notification) => World.Current.FindAny<CatCyc3D>()?.LoadCloths();
}
