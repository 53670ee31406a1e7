using Engine;
using Zodizi;

namespace Game.Tests.Hall;

/// <summary>Stands in for the hall's main view and notes what it is told.</summary>
public abstract class HouseStage : ShopStage
{
    protected HouseStage() =>
        KVX.MessageCenter.AddMessageListener(typeof(ZodiziHouseScene.MainViewMediator).FullName!,
            told => Told.Add($"{told.what} {told.obj}".Trim()));

    protected List<string> Told { get; } = [];

    protected static SceneObject Row(BaseDialog popup, int index) =>
        popup.Object.GetAllBelow<RowsView>(hidden: false).Single().RowAt(index)!.Object;

    protected static string Words(BaseDialog popup, string path) => Words(popup.Object.FindDeep(path)!);
}
