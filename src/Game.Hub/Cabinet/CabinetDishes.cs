using System.Globalization;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Looks up the dishes of the cabinet.</summary>
internal static class CabinetDishes
{
    public static DisplayCabinetFoodData? Find(string id) =>
        Facade.GetInstance().InstanceProxy<DisplayCabinetFoodDataProxy>().datas.Find(row => row.id == Cell.Number(id));

    public static Engine.Picture? PictureOf(string id) => Gloabal.Rule.LoadGoodsIcon(GoodsBigType.FoodMenu, id);

    public static string Percent(int thousandths) => (thousandths / 10m).ToString("0.#", CultureInfo.InvariantCulture);
}
