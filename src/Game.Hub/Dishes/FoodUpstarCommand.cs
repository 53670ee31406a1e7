using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Raises a dish by a star, if its materials are there.</summary>
public sealed class FoodUpstarCommand : BaseCommand
{
    private const int MostStars = 5;

    public override void Execute(INotification notification)
    {
        if (Facade.InstanceProxy<FoodDetailViewDataProxy>().data is not { isOwned: true } shown)
            return;

        string? refusal = shown.star >= MostStars ? "哎呀呀，已经是最高星级了哦"
            : shown.materialsList.Exists(material => material.ownedCount < material.needCount) ? "哎呀呀，材料不够了\n点一下材料，看看去哪里找"
            : null;
        if (refusal != null)
        {
            PopuInitDataCommand.Show(refusal, sound: SoundAudio3DEnum.Material_Not_Enough);
            return;
        }

        var bag = ProxyCollection.bagProxy;
        shown.materialsList.ForEach(material =>
            bag.ConsumeCount(GoodsBigType.FoodMaterial, material.id, material.needCount, isAutoSave: false));
        bag.Save(GoodsBigType.FoodMaterial);
        bag.FoodMenuUpstar(shown.id);
        HungupIncome.AddAndShowHangupIncomeRecord(HungupIncome.AllKinds);
    }
}
