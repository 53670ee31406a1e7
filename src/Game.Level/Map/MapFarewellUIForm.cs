using System.Numerics;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace LevelScene;

/// <summary>
/// Guests and cats gather at the end of a map for a picture with everybody. The player sees it after the map's last level, or when the
/// map is next opened, and again whenever they like.
/// </summary>
public sealed class MapFarewellUIForm : LevelForm
{
    private const float TimeBetween = 0.09f;
    private const float PopTime = 0.35f;
    private const float PoseTime = 0.7f; // from the last one's arrival to the flash
    private const float FlashTime = 0.8f;
    private const string FlashSound = "Level_Picture";

    private int map;

    private MapSourceInfo Info => LevelProxies.Maps.GetMapInfo(map)!;

    public static void Open(int map)
    {
        if (UIManager.GetInstance().ShowUIForms(ProConst.UIForm.FAREWELL_FROMS) is MapFarewellUIForm { map: 0 } form)
            form.GatherAll(map);
    }

    /// <summary>Who goes before the flash has seen it, too.</summary>
    public override void OnReturnEvent()
    {
        LevelProxies.MapArchive.TakePicture(map);
        CloseUIForm();
    }

    protected override void InitForm() => StandAsPage();

    protected override void RegisterComponent() => OnClick("OKButton", CloseSound, OnReturnEvent);

    /// <summary>The flash must come also when something hides the form meanwhile, which would end its own routines.</summary>
    private void GatherAll(int finishedMap)
    {
        map = finishedMap;
        Object.Write("Title", $"{Info.mapName}走完了");
        Object.Paint("Place", World.Pictures.Find(ChapterProgress.LandscapeOf(map, MapEnd.LastChapter(map))));
        var guests = MapEnd.ShowGuests([.. Part("Back").Children, .. Part("Front").Children], map);
        var cats = MapEnd.ShowCats(Part("Cats").Children);
        VantorFunction.WaitThread(Gather([.. guests, .. cats]) + PoseTime, () =>
        {
            if (!IsDestroyed)
                TakePicture();
        });
    }

    private void TakePicture()
    {
        LevelProxies.MapArchive.TakePicture(map);
        AudioComponent.PlayClipAtPoint(FlashSound);
        Object.Show("Flash", true);
        Part("Flash").FadeTo(0, FlashTime).From(1);
        ShowMemory();
    }

    /// <summary>Lets one after the other pop up. Returns when the last one is there.</summary>
    private static float Gather(List<SceneObject> people)
    {
        foreach (var (index, somebody) in people.Index())
        {
            somebody.LocalScale = Vector3.Zero;
            somebody.ScaleTo(1, PopTime).After(index * TimeBetween).Ease(Ease.OutBack);
        }

        return (people.Count * TimeBetween) + PopTime;
    }

    private void ShowMemory()
    {
        var day = TimeUtil.GetTime(Cell.Long(LevelProxies.MapArchive.GetPictureTimestamp(map)));
        var (levels, stars, guests) = MapEnd.CountAll();
        string place = LevelProxies.Chapters.GetBigLevelInfo(map, MapEnd.LastChapter(map))!.bigLevelName;
        Object.Write("Caption", $"{place}　{day.Year}年{day.Month}月{day.Day}日");
        Object.Write("Words", Info.farewell);
        Object.Write("Levels/Count", $"{levels}");
        Object.Show("Levels/Crown", MapEnd.IsEverythingWon);
        Object.Write("Stars/Count", $"{stars}");
        Object.Write("People/Count", $"{guests}");
        foreach (string part in (string[])["Memory", "OKButton"])
        {
            Object.Show(part, true);
            Part(part).FadeTo(1, FlashTime).From(0);
        }
    }
}
