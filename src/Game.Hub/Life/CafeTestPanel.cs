using Engine;

namespace Davo3VScene;

/// <summary>Eight buttons for developers that switch the cats, the yard and its scenery off and on, to see what each costs.</summary>
public sealed class CafeTestPanel
{
    private const int Choices = 7;

    private static readonly string[] scenery = ["terrain", "TV", "Fishing", "Frame_Toy", "Frame_Cat", "GoldenFishRoot"];

    private readonly CatCyc3D cats;
    private readonly SceneObject canvas;
    private readonly HashSet<int> pressed = [];

    /// <summary>The chosen piece of scenery, from 1 for the terrain to 7 for all pieces.</summary>
    private int chosenPiece = 1;

    private CafeTestPanel(CatCyc3D cats)
    {
        this.cats = cats;
        canvas = cats.World.Find("blockCanvas")!;
    }

    /// <summary>Shows the buttons over the hub.</summary>
    public static void testCatyinchang()
    {
        if (CustomerCyc3D.cyc3D is { } cats)
            new CafeTestPanel(cats).Build();
    }

    private void Build()
    {
        if (canvas.Find("TestPanel") != null)
            return;

        cats.World.Templates.Make("Davo3V/Prefabs/TestPanel", canvas).Name = "TestPanel";
        Toggle(1, cats.test1, cats.test11);
        Toggle(2, cats.test2, cats.test21);
        Toggle(3, () => cats.Object.ActiveSelf = false, () => cats.Object.ActiveSelf = true);
        Toggle(4, cats.test4, cats.test41);
        Toggle(5, cats.test5, cats.test51);
        Bind(6, ChooseNextPiece);
        Bind(7, () => ShowChosen(false));
        Bind(8, () => ShowChosen(true));
    }

    private Button ButtonOf(int number) => canvas.Need<Button>("TestPanel/Button_" + number);

    private void Bind(int number, Action action) => ButtonOf(number).Clicked.Add(action);

    private void Toggle(int number, Action off, Action on) => Bind(number, () =>
    {
        if (pressed.Remove(number))
        {
            on();
            return;
        }

        pressed.Add(number);
        off();
    });

    private void ChooseNextPiece()
    {
        chosenPiece = (chosenPiece % Choices) + 1;
        ButtonOf(6).Object.GetAllBelow<Text>()[0].Text = "切换" + chosenPiece;
    }

    /// <summary>Shows or hides the chosen piece of scenery. The last choice stands for all pieces.</summary>
    private void ShowChosen(bool isShown)
    {
        string[] pieces = chosenPiece == Choices ? scenery : [scenery[chosenPiece - 1]];
        foreach (string piece in pieces)
            cats.Object.Find(piece)?.ActiveSelf = isShown;
    }
}
