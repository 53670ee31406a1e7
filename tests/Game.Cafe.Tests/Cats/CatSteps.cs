using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Tests.Hub.Cats;

/// <summary>What a player does with the pointer to a cat.</summary>
public static class CatHands
{
    /// <summary>How high above the floor the player aims at a toy, and at a seated guest's lap.</summary>
    private const float Toy = 1, Lap = 3;

    public static Vector2 PlaceOf(SceneObject thing, float height = Toy) => PlaceOf(thing, new Vector3(0, height, 0));

    private static Vector2 PlaceOf(SceneObject thing, Vector3 part)
    {
        var at = MainView.sceneViewHolder.camera3D!.WorldToScreen(thing.Position + part);
        return new Vector2(at.X, at.Y);
    }

    /// <summary>Lifts a cat, takes it to a thing, scrolling the view at its edge, and lets go. False if it got away.</summary>
    /// <param name="part">Where the player aims, seen from the thing's feet; its middle unless told.</param>
    public static bool Carry(JourneyPlayer player, YardCat3D cat, SceneObject to, Vector3? part = null)
    {
        var input = player.World.Input;
        var at = PlaceOf(cat.Object);
        input.Press(at.X, at.Y);
        player.Wait(1.2);
        bool isLifted = cat.Get<CatDrag>()!.isDrag;
        var aim = part ?? new Vector3(0, to.Get<BarCustomer3D>() == null ? Toy : Lap, 0);
        for (int tick = 0, rested = 0; isLifted && rested < 30 && tick < 900; tick++)
        {
            var goal = PlaceOf(to, aim);
            at += Vector2.Clamp(goal with { X = Math.Clamp(goal.X, 180, 900) } - at, new Vector2(-25), new Vector2(25));
            rested = Vector2.Distance(at, goal) < 5 ? rested + 1 : 0;
            input.Move(at.X, at.Y);
            player.World.Tick();
        }

        input.Release(at.X, at.Y);
        player.Wait(1.5);
        return isLifted;
    }
}

/// <summary>Lifts a resting cat onto the lap of the nearest diner.</summary>
public sealed class CarryCatStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) == TaskType.Count_Cat_Interact_Customer;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        var pairs =
            from cat in player.World.FindAll<YardCat3D>()
            where cat is { IsInYard: false, canDrag: true, action: CatAct.Sit }
            from guest in player.World.FindAll<BarCustomer3D>()
            where guest.HasFreeLap
            orderby Vector3.Distance(cat.Object.Position, guest.Object.Position)
            select (Cat: cat, Guest: guest);
        if (pairs.FirstOrDefault() is not ({ } chosen, { } diner))
        {
            player.Wait(10);
            return;
        }

        player.LookAt(chosen.Object);
        if (diner.Alive() != null)
            CatHands.Carry(player, chosen, diner.Object);
    }
}

/// <summary>Fetches the hearts of the cats at work. Where none has any yet, it waits in the cafe.</summary>
public sealed class FetchHeartsStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) == TaskType.Count_GetCatHeart;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (Shopkeeping.FetchHearts(player))
            return;

        if (player.World.FindAll<YardCat3D>().Find(cat => cat is { isWork: true, IsInYard: false }) is { } atWork)
            player.LookAt(atWork.Object);

        player.Wait(10);
    }
}

/// <summary>Answers the cats' words. Where none has a word, it comes back later.</summary>
public sealed class CatWordStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Cat_Interact_Word;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (task.extraType != 0 && GuideCommand.CheckGuide((GuideType)task.extraType) != GuideType.None)
        {
            player.GoToTask();
        }
        else if (OpenWord(player))
        {
            player.Wait(2);

            // A question has two answers in place of one.
            if (!player.TryTap("AnswerPanel/answer0", 3))
                player.TryTap("AnswerPanel/answer1", 3);
        }
    }

    /// <summary>Taps the bubble of a cat that has a word.</summary>
    public static bool OpenWord(JourneyPlayer player)
    {
        var speakers = player.World.FindAll<YardCat3D>().FindAll(cat => cat.Bubbles.Talkobj != null);
        if (speakers.Count == 0)
            player.ComeBackAfter(TimeSpan.FromMinutes(11));

        if (speakers.Find(cat => cat.Alive() is { Bubbles.IsTalk: true, action: CatAct.Sit }) is not { } speaker)
        {
            player.Wait(5);
            return false;
        }

        player.LookAt(speaker.Object);
        var bubble = speaker.Bubbles.Talkobj.Alive();

        // It hides where others leave no room, and while the cat is out of sight.
        if (bubble?.Get<CatBubblePlacer>()!.Place == null)
            return false;

        player.Tap(bubble.Need("pop/bg"), 1);
        return true;
    }
}
