using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// Answers a gesture that did nothing, because the thing wants to be dragged and was only tapped, or has no use now.
/// </summary>
internal sealed class TapAnswers(DessertKitchen kitchen)
{
    public const string HowToDrag = "按住它，拖过去";

    /// <summary>Where an empty cup has to be set.</summary>
    private static readonly Vector2 workplace = new(-0.5f, -2.5f);

    private PressedThing pressed;

    public void Begin(SceneObject? hit, Vector2 at) => pressed = new(hit, at);

    public bool IsTap(Vector2 end) => pressed.IsTap(end);

    /// <param name="wasTaken">Whether the tapped thing can be used now, and was in the hand for a moment.</param>
    public void Answer(bool wasTaken)
    {
        if (wasTaken)
            kitchen.After(KitchenMoves.TimeToPutBack, ShowWay);
        else if (pressed.Thing?.Alive() is { } thing && thing != kitchen.Dish && IsTool(thing))
            Refuse(thing);
    }

    /// <summary>Answers a led player who presses something else than the hand shows.</summary>
    public void PointToHand(SceneObject? thing)
    {
        if (thing == null || !IsTool(thing))
            return;

        Nudge(thing);
        kitchen.Say(FollowHand(kitchen));
    }

    /// <summary>
    /// Names the next step to a led player, as the hand hides at each press. There is none to name when only a new dish helps.
    /// </summary>
    public static string FollowHand(CookingGame game)
    {
        const string Call = "跟着小手来吧";
        return game.IsBeyondSaving || game.LostStep != null ? Call : game.Steps.WithNextStep(Call);
    }

    /// <summary>Cups, tubs and bowls of sauce only have a number.</summary>
    private static bool IsTool(SceneObject thing) => thing.Get<ToolScript>() != null || thing.Get<FaceData>() != null;

    /// <summary>Lets the thing hop towards the place to which it has to be dragged, and the hand show it.</summary>
    private void ShowWay()
    {
        if (kitchen.Hand.ToolID != 0 || kitchen.IsBusy || pressed.InPlace is not { } thing)
            return;

        switch (thing.Name)
        {
            // Their pictures lie in the pile, and the tool itself shows nothing at rest.
            case ServingTable.PlateName or ServingTable.PaperName:
                thing.Parent!.HopTowards(ServingTable.Middle);
                ShowDrag(ServingTable.Middle);
                break;
            case var _ when thing == kitchen.Dish:
                ShowWayOfDish();
                break;
            case "筛盅" when !kitchen.Steps.ListStr.Contains("压平"):
                break;
            case var _ when thing.Get<ToolScript>() is { } tool:
                tool.HopTowards(kitchen.Dish.Position.AsVector2());
                ShowDrag(kitchen.Dish.Position.AsVector2());
                break;
            case "纸杯" or "容器":
                thing.HopTowards(workplace);
                ShowDrag(workplace);
                break;
        }
    }

    private void ShowDrag(Vector2 goal)
    {
        kitchen.Say(HowToDrag);
        kitchen.Help.ShowDrag(pressed.At, goal);
    }

    /// <summary>The dish belongs on the cloth only when nothing else is to do.</summary>
    private void ShowWayOfDish()
    {
        bool isToBeServed = kitchen.DishGoal == ServingTable.Middle;
        if (isToBeServed && kitchen.Steps.ShowOpenSteps() is { } step)
        {
            kitchen.SayFirst(step);
        }
        else
        {
            kitchen.Dish.HopTowards(kitchen.DishGoal);
            kitchen.Say(HowToDrag);
        }

        kitchen.Help.ShowNextStep();
    }

    /// <summary>Shows that the thing has no use now, and says why.</summary>
    private void Refuse(SceneObject thing)
    {
        Nudge(thing);
        string? step = kitchen.Steps.ShowOpenSteps();
        if (kitchen.LostStep == null && kitchen.WhyRefused(thing) is { } reason)
            kitchen.Say(reason);
        else if (step != null)
            kitchen.SayFirst(step);
        else
            kitchen.Say(kitchen.Steps.WithNextStep("现在用不上它啦"));
    }

    private static void Nudge(SceneObject thing) => thing.NudgePosition(new Vector3(0.15f, 0, 0), 0.07f, 0.07f);
}
