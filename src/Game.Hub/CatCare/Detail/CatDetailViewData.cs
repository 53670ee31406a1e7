using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

public sealed class CatDetailViewData
{
    /// <summary>The values of <see cref="isShowStatus"/>.</summary>
    public const int Plain = 0, Talking = 1, Training = 2;

    public string id = "";
    public string name = "";
    public string description = "";
    public int rarityLevel;
    public List<CatTagViewData> tagList = [];
    public int likable;
    public int addLikable; // what the chosen snacks would add
    public int likableMax;
    public int level = 1;
    public string levelName = "1";
    public int outputType;
    public string outputValue = "";
    public long heart;
    public List<SnacksViewData> snacksList = [];
    public List<SnacksViewData> selectSnacksList = [];
    public InteractViewData interactData = new();
    public long heartCount;
    public int isShowStatus;
    public long ownedheart;
    public bool isOwned;
    public bool isBuy;
    public BuyGoodsOutput? buyGoodsOutput;
    public Action? RefreshReddot;
    public string leftCatId = "";
    public string rightCatId = "";
    public int bodyType;
}

public sealed class CatTagViewData
{
    public int id;
    public string tagName = "";
    public int isMain;
    public int islock; // 1 once the cat's level has unlocked it
    public int unlockLevel; // the cat's level that unlocks it
    public long currentValue;
    public long addValue; // the part of it that comes from the cloth

    public static string NameOf(int tagId) => ProConst.DIC_CAT_TAG_NAME.GetValueOrDefault(tagId, "");

    public static List<CatTagViewData> Of(CatOwnedInfo cat) => cat.tagList.ConvertAll(tag => cat.level < tag.unlockLevel
        ? new CatTagViewData { id = tag.id, tagName = NameOf(tag.id), isMain = tag.isMain, unlockLevel = tag.unlockLevel }
        : Unlocked(tag.id, tag.isMain, Calculate.GetCatTagValue(tag.id, tag.baseValue, tag.addPercent),
            Calculate.GetCatTagAddValue(tag.addPercent, tag.baseValue)));

    /// <summary>The tags of a cat that is not owned: sorted as texts, while their values keep the order of the table.</summary>
    public static List<CatTagViewData> Of(CatSourceInfo row) => [.. row.tag.Split(',').Order(StringComparer.Ordinal).Select((tag, i) =>
        Unlocked(Cell.Number(tag), Cell.NumberAt(row.mainTag.Split(','), i), Cell.NumberAt(row.basePower.Split(','), i), 0))];

    private static CatTagViewData Unlocked(int id, int isMain, long value, long added) =>
        new() { id = id, tagName = NameOf(id), isMain = isMain, islock = 1, currentValue = value, addValue = added };
}

/// <summary>What a cat has to say; the id is empty when it has nothing.</summary>
public sealed class InteractViewData
{
    public string id = "";
    public string word = "";
    public int interactType; // 0 one answer, 1 two
    public string rightAnswer = "";
    public string wrongAnswer = "";
    public int rightIdx;
}

public sealed class CatDetailViewDataProxy : ViewDataProxy<CatDetailViewData>
{
    public void UpdateCatDetailViewData(CatDetailViewData cat, string notification) => Show(cat, notification);
}
