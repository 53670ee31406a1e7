using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>Takes the selection out of the bag and gives its experience to the dish.</summary>
public sealed class MaterialsCostCommand : MaterialsCommand
{
    public override void Execute(INotification notification)
    {
        var bag = ProxyCollection.bagProxy;
        string dish = Shown.id;
        var units = Shown.selectMaterialsList.ToList();
        if (units.Count == 0)
            return;

        Shown.selectMaterialsList.Clear();

        foreach (var unit in units)
            bag.ConsumeCount(unit.isSpecial ? GoodsBigType.UpgradeMaterial : GoodsBigType.FoodMaterial, unit.id, isAutoSave: false);

        bag.Save(GoodsBigType.UpgradeMaterial);
        bag.Save(GoodsBigType.FoodMaterial);
        bag.AddFoodMenuExp(dish, units.Sum(unit => unit.exp));
        HungupIncome.AddAndShowHangupIncomeRecord(HungupIncome.AllKinds);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Food_AddExp, 1);
    }
}
