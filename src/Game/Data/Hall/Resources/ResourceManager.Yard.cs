/*
 * Holds the tables of the yard: cats, their food, toys and diary, and the plants and fish. Each
 * loader reads one table through LoadCommonEditorData and replaces its property, which is null
 * before that. Tables whose rows have a sort column also pass through OrderBySort. Two loaders do
 * more: LoadCatLevel2 fills in running sums for each cat, and LoadCatInteractWord builds a nested
 * lookup from its rows.
 */
using ClientDefine;
using ClientDefine.Editor;

namespace KVX;

// The cats, the yard and what grows in it.
public partial class ResourceManager
{
    public EditorData<CatProperty>? CatEditData { get; private set; }

    /// <summary>
    /// The sort column decides the order of the list, so change the order in the table and not in
    /// the code that reads it.
    /// </summary>
    public void LoadCat() => CatEditData = OrderBySort(LoadCommonEditorData<CatProperty>(FileConstant.CatEditor), row => row.sort);

    /// <summary>
    /// These cats are kept apart from CatEditData, so a search for a cat by id in one table does
    /// not cover the other.
    /// </summary>
    public EditorData<CatNotOpenProperty>? CatNotOpenEditData { get; private set; }

    public void LoadCatNotOpen() =>
        CatNotOpenEditData = OrderBySort(LoadCommonEditorData<CatNotOpenProperty>(FileConstant.CatNotOpenEditor), row => row.sort);

    public EditorData<CatLevelProperty>? CatLevelEditData { get; private set; }

    /// <summary>
    /// This has another row type and another file than CatLevelEditData. Here a row is a cat that
    /// holds its levels in levelDatas, and only these levels get the sums.
    /// </summary>
    public EditorData<CatLevelProperty2>? CatLevelEditData2 { get; private set; }

    public void LoadCatLevel2()
    {
        CatLevelEditData2 = LoadCommonEditorData<CatLevelProperty2>(FileConstant.CatLevelEditor2);
        // The sums are filled in right after the read, so code that uses the table after this
        // method finds them ready. They are not worked out again when a level is changed later.
        CatLevelEditData2.datas.ForEach(_CheckCatLevelData);
    }

    public EditorData<CatFoodProperty>? CatFoodEditData { get; private set; }

    public void LoadCatFood() => CatFoodEditData = LoadCommonEditorData<CatFoodProperty>(FileConstant.CatFoodEditor);

    public EditorData<CatSnacksProperty>? CatSnacksEditData { get; private set; }

    public void LoadCatSnacks() =>
        CatSnacksEditData = OrderBySort(LoadCommonEditorData<CatSnacksProperty>(FileConstant.CatSnacksEditor), row => row.sort);

    public EditorData<CatToyProperty>? CatToyEditData { get; private set; }

    public void LoadCatToy() => CatToyEditData = LoadCommonEditorData<CatToyProperty>(FileConstant.CatToyEditor);

    /// <summary>
    /// The same file as for CatToyEditData is read again, with another row type and in the order of
    /// the sort column. The two tables are separate objects: a change to a row in one does not show
    /// in the other, and each needs its own load.
    /// </summary>
    public EditorData<CatToyProperty4>? CatToyEditData4 { get; private set; }

    public void LoadCatToy4() =>
        CatToyEditData4 = OrderBySort(LoadCommonEditorData<CatToyProperty4>(FileConstant.CatToyEditor), row => row.sort);

    /// <summary>
    /// The ids that the player owns are kept in the bag and not here, so loading this table again
    /// leaves the purchases alone.
    /// </summary>
    public EditorData<CatSpecialToyProperty>? CatSpecialToyEditData { get; private set; }

    public void LoadCatSpecialToy() =>
        CatSpecialToyEditData = OrderBySort(LoadCommonEditorData<CatSpecialToyProperty>(FileConstant.CatSpecialToyEditor), row => row.sort);

    public EditorData<CatShitProperty>? CatShitEditData { get; private set; }

    public void LoadCatShit() => CatShitEditData = LoadCommonEditorData<CatShitProperty>(FileConstant.CatShitEditor);

    public EditorData<CatCollectionsProperty>? CatCollectionsEditData { get; private set; }

    public void LoadCatCollections() =>
        CatCollectionsEditData = LoadCommonEditorData<CatCollectionsProperty>(FileConstant.CatCollectionsEditor);

    public EditorData<CatCollectionsGroupProperty>? CatCollectionsGroupEditData { get; private set; }

    public void LoadCatCollectionsGroup() =>
        CatCollectionsGroupEditData = LoadCommonEditorData<CatCollectionsGroupProperty>(FileConstant.CatCollectionsGroupEditor);

    public EditorData<CookingProperty>? CookingEditData { get; private set; }

    public void LoadCooking() => CookingEditData = LoadCommonEditorData<CookingProperty>(FileConstant.CookingEditor);

    /// <summary>
    /// Seeds and vegetables are two tables with a loader each, and only the seeds are put in order
    /// of the sort column.
    /// </summary>
    public EditorData<VegetableSeedProperty>? VegetableSeedEditData { get; private set; }

    public void LoadVegetableSeed() =>
        VegetableSeedEditData = OrderBySort(LoadCommonEditorData<VegetableSeedProperty>(FileConstant.VegetableSeedEditor), row => row.sort);

    public EditorData<VegetableProperty>? VegetableEditData { get; private set; }

    public void LoadVegetable() => VegetableEditData = LoadCommonEditorData<VegetableProperty>(FileConstant.VegetableEditor);

    public EditorData<CatCleanProperty>? CatCleanEditData { get; private set; }

    public void LoadCatClean() => CatCleanEditData = LoadCommonEditorData<CatCleanProperty>(FileConstant.CatCleanEditor);

    public EditorData<FishFoodProperty>? FishFoodEditData { get; private set; }

    public void LoadFishFood() =>
        FishFoodEditData = OrderBySort(LoadCommonEditorData<FishFoodProperty>(FileConstant.FishFoodEditor), row => row.sort);

    public EditorData<FishProperty>? FishEditData { get; private set; }

    public void LoadFish() => FishEditData = LoadCommonEditorData<FishProperty>(FileConstant.FishEditor);

    /// <summary>
    /// CatInteractWordDataDic holds the same row objects as this list, so a change to a row shows
    /// in both, but a row added to the list is missing from the lookup.
    /// </summary>
    public EditorData<CatInteractWordProperty>? CatInteractWordData { get; private set; }

    /// <summary>The words by what they answer and by the cat's character.</summary>
    public Dictionary<CatInteractType, Dictionary<int, List<CatInteractWordProperty>>> CatInteractWordDataDic { get; private set; } = [];

    public void LoadCatInteractWord()
    {
        CatInteractWordData = LoadCommonEditorData<CatInteractWordProperty>(FileConstant.CatInteractWordEditor);
        // The lookup is built from the rows just read, so the two match after each load. Its
        // default is an empty dictionary, which can be searched before the first load.
        _ParseCatInteractWord(CatInteractWordData.datas);
    }

    /// <summary>
    /// The outer key is the interactType and the inner key the characterType; the words below them
    /// keep the order of the table. A pair without words has no entry, so both steps need
    /// TryGetValue. If one type has words for the characters 1 and 2 only, a search for 3 fails at
    /// the inner step.
    /// </summary>
    private void _ParseCatInteractWord(List<CatInteractWordProperty> words) =>
        CatInteractWordDataDic = words.GroupBy(word => word.interactType).ToDictionary(type => type.Key,
            type => type.GroupBy(word => word.characterType).ToDictionary(character => character.Key, character => character.ToList()));

    public EditorData<CatDiaryProperty>? CatDiaryData { get; private set; }

    public void LoadCatDiary() => CatDiaryData = LoadCommonEditorData<CatDiaryProperty>(FileConstant.CatDiaryEditor);

    public EditorData<CatDiaryTaskProperty>? CatDiaryTaskData { get; private set; }

    public void LoadCatDiaryTask() => CatDiaryTaskData = LoadCommonEditorData<CatDiaryTaskProperty>(FileConstant.CatDiaryTaskEditor);

    public EditorData<Cloth>? ClothData { get; private set; }

    /// <summary>Fills in the sums of a cat's levels.</summary>
    private static void _CheckCatLevelData(CatLevelProperty2 cat)
    {
        // The totals start at zero for each cat and do not use sums from before, so running this
        // again gives the same result. The levels are taken in the order of the list, which
        // therefore has to run from the lowest level up.
        int exp = 0;
        int star = 0;
        int popular = 0;
        int power = 0;
        foreach (var level in cat.levelDatas)
        {
            // sumExp is set before the level's own exp is added, so it is what the earlier levels
            // need in total. With exp 10, 20 and 30 the sums are 0, 10 and 30. Swapping these two
            // lines would shift each sum by one level.
            level.sumExp = exp;
            exp += level.exp;
            // From here on the level's own value is included: stars of 1, 2 and 3 give 1, 3 and 6.
            // The right-hand side adds to the total first, and the new total is then stored in the
            // level.
            level.sumCurrentStar = star += level.star;
            level.sumCurrentPopularAddedValue = popular += level.popularAddedValue;
            level.sumCurrentSkillPower = power += level.baseSkillPower;
        }
    }
}
