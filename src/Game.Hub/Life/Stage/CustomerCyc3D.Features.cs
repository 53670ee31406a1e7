using System.Numerics;
using Davo3VScene;
using Dialog3D;

/// <summary>The small scenes that introduce features: who appears in them, and where the camera looks.</summary>
public sealed partial class CustomerCyc3D
{
    private const float CounterX = -41.4f;
    private const float Usual = 1.2f;
    private const float Short = 0.4f;
    private const int Napping = 101;

    // Cats of these scenes, by their ids.
    private const int RiceCake = 2, Inspector = 4, MilkFoam = 5, Snowball = 12;

    // What steps of the guide have asked for while a scene is being prepared; null at all other times. It follows when the scene is ready,
    // or it would be lost as the cafe is cleared.
    private Action? afterStaging;

    // Counts the scenes that were begun or ended, so that one which has ended early isn't prepared any more.
    private int scenes;

    public void DeskChair_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    public void CatWord_StartGuide() => Stage(1, () => { }, () =>
    {
        var cat = CreatGuideCat(MilkFoam, new Vector3(-13, 0.05f, 0));
        cat?.sitdown(navObstacleIsOn: true, Napping, force: true);
        Redirect(RedirectionType.Yard_CatBasin);
        cat?.Bubbles.TalkAdd(CatBubbles.AtOnce);
    });

    public void Level_StartGuide() => Stage(Short, LookAtCounter, Cook);

    public void FoodMenu_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    public void Takeout_StartGuide() => Stage(Usual, () => LookAtCounter(HouseX), Cook);

    public void Sweet_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    private void LookAtCounter() => LookAtCounter(CounterX);

    private static void Redirect(RedirectionType place) => KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(place));

    private void Cook() => CreatGuideClerk2(1, withUI: false);

    /// <summary>Prepares a scene while the screen is dark.</summary>
    /// <param name="wait">Seconds until the screen is dark.</param>
    /// <param name="look">Points the camera.</param>
    /// <param name="actors">Makes the people and cats of the scene.</param>
    private void Stage(float wait, Action look, Action actors)
    {
        afterStaging = () => { };
        int scene = ++scenes;
        After(wait, () =>
        {
            if (scene != scenes)
                return;

            var then = afterStaging;
            afterStaging = null;
            look();
            StartGuide();
            actors();
            then?.Invoke();
        });
    }
}
