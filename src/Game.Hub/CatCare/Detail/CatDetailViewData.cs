using Dialog3D;
using Gloabal;

namespace Davo3VScene;

/// <summary>What a cat's page shows, with the snacks that are chosen for its training.</summary>
public sealed class CatDetailViewData
{
    /// <summary>The values of <see cref="isShowStatus"/>.</summary>
    public const int Plain = 0, Talking = 1, Training = 2;

    public string id = "";
    public string name = "";
    public string description = "";
    public int rarityLevel;
    public List<CatTagViewData> tagList = [];

    /// <summary>The experience that the cat has gathered towards its next level, which takes <see cref="likableMax"/>.</summary>
    public int likable;

    public int addLikable; // what the chosen snacks would add
    public int likableMax;
    public int level = 1;
    public string levelName = "1";

    /// <summary>What the cat earns: 1 for gold, 2 for hearts, 3 for small dried fish.</summary>
    public int outputType;

    public string outputValue = "";
    public long heart;
    public string snackWish = ""; // what the cat would like to eat now, in words; empty when nothing in particular
    public List<SnacksViewData> snacksList = [];
    public List<SnacksViewData> selectSnacksList = [];
    public InteractViewData interactData = new();
    public RewardViewData? thanks; // what the cat has given for an answer, until it is shown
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

/// <summary>What a cat has to say; the id is empty when it has nothing.</summary>
public sealed class InteractViewData
{
    public string id = "";
    public string word = "";
    public int interactType; // 0 one answer, 1 two
    public string rightAnswer = "";
    public string wrongAnswer = "";

    /// <summary>The place of the right answer: 0 for the first, 1 for the second.</summary>
    public int rightIdx;
}

public sealed class CatDetailViewDataProxy : ViewDataProxy<CatDetailViewData>
{
    public void UpdateCatDetailViewData(CatDetailViewData cat, string notification) => Show(cat, notification);
}
