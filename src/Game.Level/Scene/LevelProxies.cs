using Gloabal;

namespace LevelScene;

/// <summary>Typed access to the proxies of the level game, which are registered under their class names.</summary>
public static class LevelProxies
{
    private static UserProxy User => ProxyCollection.userProxy;

    public static MapSourceDataProxy Maps => Need<MapSourceDataProxy>();

    public static MapBigLevelSourceDataProxy Chapters => Need<MapBigLevelSourceDataProxy>();

    public static LevelSourceDataProxy Levels => Need<LevelSourceDataProxy>();

    /// <summary>The same instance that the hub's rules read, so that both see one state of the file.</summary>
    public static MapLevelDataArchiveProxy MapArchive => Facade.GetInstance().InstanceProxy<MapLevelDataArchiveProxy>();

    public static LevelDataArchiveProxy ChapterArchive => Need<LevelDataArchiveProxy>();

    public static LevelSelectDataProxy Selection => Need<LevelSelectDataProxy>();

    public static LevelSelectData Selected => Selection.LevelSelect_Data;

    public static LevelSourceInfo SelectedRow => Levels.GetSmallLevelSource(Selected.mapLv, Selected.bigLv, Selected.smallLv);

    public static PrepareLevelData Prepared => Need<PrepareLevelDataProxy>().PrepareLevel_Data!;

    public static PlayerDataArchive Player => ProxyCollection.playerProxy.Player_DataArchive!;

    public static bool HasPlayCard => User.HasSpecialCard(SpecialCardType.Play);

    /// <summary>Null while the form or scene that owns the proxy isn't there.</summary>
    public static T? Find<T>() where T : class, IProxy => Facade.GetInstance().RetrieveProxy(typeof(T).Name) as T;

    public static T Need<T>() where T : class, IProxy =>
        Find<T>() ?? throw new InvalidOperationException(typeof(T).Name + " is not registered");

    /// <summary>Makes a chapter's saved results the ones that are read and written.</summary>
    public static void BindChapter(int map, int chapter) =>
        ChapterArchive.UpdateLevelDataArchive(map, chapter, LevelDataArchiveProxy.LoadArchive(map, chapter));
}
