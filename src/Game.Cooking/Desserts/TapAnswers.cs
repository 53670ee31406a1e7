using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>Answers a player who taps things. In these kitchens everything wants to be dragged, so a tap alone does nothing.</summary>
internal sealed class TapAnswers(DessertKitchen kitchen)
{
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
        else if (pressed.Thing?.Alive() is { } thing && thing != kitchen.Dish && thing.Get<ToolScript>() != null)
            Refuse(thing);
    }

    /// <summary>Lets the thing hop towards the place to which it has to be dragged.</summary>
    private void ShowWay()
    {
        if (kitchen.Hand.ToolID != 0 || kitchen.IsBusy || pressed.InPlace is not { } thing)
            return;

        switch (thing.Name)
        {
            // Their pictures lie in the pile, and the tool itself shows nothing at rest.
            case ServingTable.PlateName or ServingTable.PaperName:
                thing.Parent!.HopTowards(ServingTable.Middle);
                break;
            case var _ when thing == kitchen.Dish:
                thing.HopTowards(kitchen.DishGoal);
                break;
            case var _ when thing.Get<ToolScript>() is { } tool:
                tool.HopTowards(kitchen.Dish.Position.AsVector2());
                break;
            case "纸杯" or "容器":
                thing.HopTowards(workplace);
                break;
        }
    }

    /// <summary>Shows that the tool has no use now, and what is still to do.</summary>
    private void Refuse(SceneObject tool)
    {
        tool.NudgePosition(new Vector3(0.15f, 0, 0), 0.07f, 0.07f);
        kitchen.Steps.ShowOpenSteps();
    }
}
