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
    private const string Smiling = "People/Mood/7/", Laughing = "People/Mood/2/";

    private string catOnRug = "";
    private Routine? calmingDown;

    /// <summary>Sets what a tap on a thing in the room does.</summary>
    /// <param name="thing">The path of its button.</param>
    public void AddClick(string thing, Action answer) => Object.Need<Button>(thing).AddClickMethod(answer);

    /// <summary>Seats a cat on the rug. When it sits there already, its animation goes on.</summary>
    public void ShowCatOnRug(string catId)
    {
        if (catId == catOnRug) return;
        catOnRug = catId;
        var seat = Object.Need("cat/seat");
        VantorFunction.DestroyChildsImmediate(seat);
        Object.Need("cat").ActiveSelf = catId.Length > 0;
        if (World.Templates.Get($"du/mao/Cat{catId}")?.Clone(seat) is { } cat) VantorFunction.ResetAllLayer(cat, seat.Layer);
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

    private void ShowFaces(string mood)
    {
        Object.Need<Image>("People/lf2/body/face").Source = mood + "C02";
        Object.Need<Image>("People/yx2/body/face").Source = mood + "C01";
    }
}
