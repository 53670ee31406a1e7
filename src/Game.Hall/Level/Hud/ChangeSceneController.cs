using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

/// <summary>
/// The cards between the parts of a level. They announce a new visitor with their wish, the counter, or the start of a takeout.
/// </summary>
public sealed class ChangeSceneController : Component
{
    private const float FoodsStay = 1, FoodPause = 0.1f;

    /// <summary>The pictures of the numbers that count the day's visitors.</summary>
    public string[] numbers { get; set; } = [];

    /// <summary>The pictures of the levels from 0 on.</summary>
    public string[] levels { get; set; } = [];

    /// <summary>The pictures of the materials from kind 1 on.</summary>
    public string[] foods { get; set; } = [];

    public string playImageText { get; set; } = "";

    public string cookingImage { get; set; } = "";

    public string cookingImageText { get; set; } = "";

    public Sprite image { get; set; } = null!;

    public WorldText text { get; set; } = null!;

    public Sprite food1 { get; set; } = null!;

    public Sprite food1Level { get; set; } = null!;

    public Sprite food2 { get; set; } = null!;

    public Sprite food2Level { get; set; } = null!;

    public Sprite food3 { get; set; } = null!;

    public Sprite food3Level { get; set; } = null!;

    public Timeline changeScene { get; set; } = null!;

    public Timeline timeScene { get; set; } = null!;

    public SceneObject withoutcup { get; set; } = null!;

    /// <summary>Holds the materials.</summary>
    public SceneObject tray { get; set; } = null!;

    private (Sprite Food, Sprite Level)[] Places => [(food1, food1Level), (food2, food2Level), (food3, food3Level)];

    /// <summary>Announces a visitor of the board.</summary>
    /// <param name="food">A digit for each material.</param>
    /// <param name="index">The visitor's place in the day, from 0 on.</param>
    public void PlayChangeGameScene(int index, string food, int foodLevel, float delayTime) =>
        Run(PlayGame(index, food, foodLevel, delayTime));

    /// <summary>Announces the counter.</summary>
    public void PlayChangeCookingScene(float delayTime) => Run(PlayCooking(delayTime));

    /// <summary>Announces a takeout, which has only the counter.</summary>
    public void PlayTakeoutScene(float delayTime)
    {
        withoutcup.ActiveSelf = true;
        Run(PlayTakeout(delayTime));
    }

    public void SetPlayChangeScene(string food, int level)
    {
        int[] kinds = Common.GetIntegerArray(food);
        tray.ActiveSelf = Array.Exists(kinds, kind => kind > 0);
        foreach (var (i, place) in Places.Index())
        {
            // A wish can have fewer than three materials.
            bool isWanted = i < kinds.Length && kinds[i] > 0;
            place.Food.Object.ActiveSelf = isWanted;
            if (!isWanted)
                continue;

            place.Food.Source = $"{foods[kinds[i] - 1]}/{level}";
            place.Level.Source = levels[level];
        }
    }

    protected override void Started()
    {
        // In front of the materials, which are on this layer too.
        GameUtility.SetAllChildLayer(Object, "Layer2");
        changeScene.Object.ActiveSelf = false;
        timeScene.Object.ActiveSelf = false;
    }

    private IEnumerator PlayGame(int index, string food, int foodLevel, float delayTime)
    {
        yield return Wait.Seconds(delayTime);

        // The dialog for choosing cats still covers the board when the first visitor comes.
        while (Zodizi.BaseDialog.DialogCount > 0)
            yield return null;

        changeScene.Object.ActiveSelf = true;
        SetPlayChangeScene(food, foodLevel);
        text.Text = playImageText;
        if (index < numbers.Length)
            image.Source = numbers[index];

        changeScene.Replay();
        GameCanvasController.Instance.Idea?.Show();
        Run(PlayZodizi(FoodsStay));
    }

    private IEnumerator PlayZodizi(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        foreach (var (i, (food, _)) in Places.Index())
        {
            if (i > 0)
                yield return Wait.Seconds(FoodPause);

            MakeZodiziController.Instance.PlayChangeSceneFlayFood(food.Object.Position, i + 1);
            food.Object.ActiveSelf = false;
        }
    }

    private IEnumerator PlayCooking(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        changeScene.Object.ActiveSelf = true;
        image.Source = cookingImage;
        text.Text = cookingImageText;
        tray.ActiveSelf = false;
        MoveToCounter();
        changeScene.Replay();
    }

    private IEnumerator PlayTakeout(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        timeScene.Object.ActiveSelf = true;
        MoveToCounter();
        timeScene.Play();
    }

    private void MoveToCounter()
    {
        if (Object.Position.X > CamaraController.CounterX)
            Object.Position += new Vector3(CamaraController.CounterX, 0, 0);
    }
}
