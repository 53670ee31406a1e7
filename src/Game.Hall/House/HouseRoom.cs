using System.Numerics;
using Engine;
using KVX;

namespace ZodiziHouseScene;

/// <summary>
/// The room behind the buttons of the house: the cats in it, the keeper at the counter, and what the player has bought for the cats.
/// It only displays; <see cref="MainViewMediator"/> decides who and what is there.
/// </summary>
public sealed class HouseRoom : Component
{
    private const float SmileTime = 1.6f;
    private const float Sway = 8;
    private const string Smiling = "People/Mood/7/", Laughing = "People/Mood/2/";

    private string catOnRug = "";
    private bool isFurnished;
    private Routine? calmingDown;

    /// <summary>Sets what a tap on a thing in the room does.</summary>
    /// <param name="thing">The path of its button.</param>
    public void AddClick(string thing, Action answer) => Object.Need<Button>(thing).AddClickMethod(answer);

    /// <summary>To be called when the room stands as the player left it. What appears from then on is new.</summary>
    public void EndFurnishing() => isFurnished = true;

    /// <summary>Seats a cat on the rug. When it sits there already, its animation goes on.</summary>
    public void ShowCatOnRug(string catId)
    {
        if (catId == catOnRug)
            return;

        catOnRug = catId;
        var seat = Object.Need("cat/seat");
        VantorFunction.DestroyChildsImmediate(seat);
        Object.Need("cat").ActiveSelf = catId.Length > 0;
        if (World.Templates.Get($"du/mao/Cat{catId}")?.Clone(seat) is { } cat)
            VantorFunction.ResetAllLayer(cat, seat.Layer);
    }

    public void ShowSleeper(string catId) => Object.Need<Image>("sleeper").Source = $"Cat/Napping/{catId}";

    /// <summary>The sleeping cat stretches and purrs.</summary>
    public void Purr()
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Cat_SnoreSound);
        Object.Need("sleeper").PunchScale(new Vector3(0.06f, -0.08f, 0), 0.6f);
        Object.Need<Timeline>("purr").Replay();
    }

    /// <summary>The keeper laughs for a moment.</summary>
    public void Laugh()
    {
        calmingDown?.Stop();
        ShowFaces(Laughing);
        calmingDown = After(SmileTime, () => ShowFaces(Smiling));
    }

    /// <summary>Shows a thing that the player owns, or its empty place.</summary>
    public void ShowThing(string place, Picture? picture)
    {
        var thing = Object.Need(place);
        thing.Need("picture").ActiveSelf = thing.Need("shadow").ActiveSelf = picture != null;
        thing.Need("free").ActiveSelf = picture == null;
        thing.Need<Image>("picture").Picture = picture;
    }

    /// <summary>Shows a tool, or nothing while the player doesn't own one.</summary>
    public void ShowTool(string place, string? id) => ShowTool(Object.Need(place), id, "Hall/Special/");

    /// <summary>The pan rattles on the counter for some seconds, steams and swells, as if its dish wanted to get out.</summary>
    public void Simmer(float seconds)
    {
        const float RattleTime = 0.07f, Tilt = 7, Swollen = 1.8f, ShrinkTime = 0.2f;

        var picture = Object.Need("pan/picture");
        var steam = Object.Need("pan/steam");
        steam.ActiveSelf = true;
        picture.LocalAngles = new Vector3(0, 0, -Tilt);
        picture.TurnTo(new Vector3(0, 0, Tilt), RattleTime).Loop(-1, LoopMode.PingPong);
        picture.ScaleTo(Swollen, seconds).Ease(Ease.InOutQuad);
        After(seconds, () =>
        {
            steam.ActiveSelf = false;
            picture.StopTweens();
            picture.LocalAngles = Vector3.Zero;
            picture.ScaleTo(1, ShrinkTime);
        });
    }

    /// <summary>Shows a planter and what grows in it. A ripe crop stands out and sways.</summary>
    /// <param name="seedId">What was planted, or "" for nothing.</param>
    public void ShowPlanter(int place, string id, string seedId, bool isRipe)
    {
        var planter = Object.Need($"planter{place}");
        ShowTool(planter, id, seedId.Length > 0 ? "Hall/Planter/Growing/" : "Hall/Planter/Empty/");
        planter.Need("free").ActiveSelf = seedId.Length == 0;
        var crop = planter.Need("crop");
        if (crop.ActiveSelf == isRipe)
            return;

        crop.ActiveSelf = isRipe;
        crop.StopTweens();
        if (!isRipe)
            return;

        crop.Get<Image>()!.Source = $"Hall/Fruit/{seedId}";
        crop.LocalAngles = new Vector3(0, 0, -Sway);
        crop.TurnTo(new Vector3(0, 0, Sway), 1).Ease(Ease.InOutQuad).Loop(-1, LoopMode.PingPong);
    }

    /// <summary>Shows which cat has something to say.</summary>
    public void ShowBubbles(bool onRug, bool onCounter)
    {
        Object.Need("cat/bubble").ActiveSelf = onRug;
        Object.Need("sleeper/bubble").ActiveSelf = onCounter;
    }

    private void ShowTool(SceneObject tool, string? id, string pictures)
    {
        bool isOwned = !string.IsNullOrEmpty(id);
        if (isOwned)
            tool.Need<Image>("picture").Source = pictures + id;
        if (tool.ActiveSelf == isOwned)
            return;

        tool.ActiveSelf = isOwned;
        if (isOwned && isFurnished)
            Beckon(tool);
    }

    /// <summary>Lets a new tool pulse until the player has tried it.</summary>
    private static void Beckon(SceneObject tool)
    {
        var picture = tool.Need("picture");
        picture.ScaleTo(1.15f, 0.5f).Ease(Ease.InOutQuad).Loop(-1, LoopMode.PingPong);
        tool.Get<Button>()!.Clicked.Add(Stop);

        void Stop()
        {
            picture.StopTweens();
            picture.LocalScale = Vector3.One;
        }
    }

    private void ShowFaces(string mood)
    {
        Object.Need<Image>("People/lf2/body/face").Source = mood + "C02";
        Object.Need<Image>("People/yx2/body/face").Source = mood + "C01";
    }
}
