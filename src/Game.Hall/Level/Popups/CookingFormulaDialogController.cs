/*
 * Fills a card with the steps of a drink's recipe, one row per tool in the order of the list.
 * InitDialog gets a CookingFormulaInfo, sets the title and background, then loads a row prefab for
 * each tool and reads its portions from the formula through OrderCodes. It adds rows and only ever
 * hides a background, so it counts on a freshly made dialog. The menu button is bound separately
 * in Created and hands over to the visitor being served.
 */
using System.Globalization;
using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>A drink's recipe.</summary>
public sealed class CookingFormulaInfo
{
    public string zodiziName = "";
    /// <summary>
    /// The order here is the order of the rows. Null leaves the dialog as it was loaded, while an
    /// empty list still sets the title and shows no rows.
    /// </summary>
    public List<CookingToolEnum>? toolList = [];

    /// <summary>The drink's formula, see <see cref="OrderCodes"/>. It says how many portions of each ingredient go in.</summary>
    public string formula = "";
}

/// <summary>Lists the steps of a recipe.</summary>
public sealed class CookingFormulaDialogController : GameSceneBaseDialog
{
    private const int RowsOfShortCard = 7;

    /// <summary>
    /// A tool without a name here gives an empty text, and its row still appears.
    /// </summary>
    public static string GetToolName(CookingToolEnum tool) => tool switch
    {
        CookingToolEnum.IceCube => "冰",
        CookingToolEnum.Chocolate => "巧克力",
        CookingToolEnum.Caramel => "焦糖",
        CookingToolEnum.Icecream => "冰激凌",
        CookingToolEnum.Tea => "茶粉",
        CookingToolEnum.WhiteSugar => "糖",
        CookingToolEnum.Straw => "吸管",
        CookingToolEnum.PlasticSpoon => "勺",
        CookingToolEnum.SteelSpoon => "搅拌棒",
        CookingToolEnum.Zodizi or CookingToolEnum.ZodiziPot => "原液",
        _ => "",
    };

    public void InitDialog(CookingFormulaInfo? info)
    {
        if (info?.toolList is not { } tools)
            return;

        SetText("ZodiziName", info.zodiziName);
        // Hides the background that doesn't fit: 7 tools hide "BG8", 8 tools hide "BG7".
        Object.Need(tools.Count > RowsOfShortCard ? "BG7" : "BG8").ActiveSelf = false;

        // The card has the usual numbers of portions. What the visitor wishes besides is for the player to count.
        Object.Need("Wish").ActiveSelf = tools.Exists(tool => OrderCodes.PortionsOf(tool, info.formula) > 0);
        foreach (var (i, tool) in tools.Index())
        {
            // A row that can't be loaded is left out, but the numbers come from the list, so the
            // next row keeps its own and a gap shows.
            if (PlayGameFactory.GetAssetFactory().LoadPrefabResource(Prefab_Path, Prefab_CookingMaterial_File) is not { } row)
                continue;

            row.SetParent(Object.Need("Content"), keepPlace: false);
            row.Need<Text>("Number/Text").Text = (i + 1).ToString(CultureInfo.InvariantCulture);
            SetPicture(row.Need("Material"), SpriteCookingFormulaDialog_Path, tool.ToString());
            row.Need<Text>("Name").Text = GetToolName(tool);
            int portions = OrderCodes.PortionsOf(tool, info.formula);
            row.Need<Text>("Portions").Text = portions > 0 ? $"×{portions}" : "";
            // The arrow leads to the next step, so the last row has none.
            row.Need("Arrow").ActiveSelf = i < tools.Count - 1;
        }
    }

    public override void OnReturn() => ClosePopup(DialogManager.COOKINGFORMULA_POPUP_NAME);

    protected override void Created()
    {
        base.Created();
        // The visitor is looked up at the click, not now, so the button follows a change of
        // visitor and does nothing without one.
        Object.Need<Button>("Menu/MenuButton").AddClickMethod(() => VisitorsController.Instance.cookVisitor?.OnShowFormulaDialog());
    }
}
