using Engine;
using Gloabal;

namespace Game.Testing;

/// <summary>Presses Enter as people do who want to get on, and tells where that has cost them something.</summary>
/// <param name="note">Is told of each harm: its kind, and the details.</param>
public sealed class EnterPresser(Func<JourneyPlayer> player, Action<string, string> note)
{
    /// <summary>Until a dialog that a tap has opened can be pressed.</summary>
    private const double Opening = 0.6;

    private const double Answer = 0.3;

    public void Press()
    {
        var hand = player();
        hand.Wait(Opening);
        string place = $"{hand.World.Scenes.Active.Name} [{string.Join(", ", hand.Dialogs)}]";
        string words = hand.Words;
        var before = CountBelongings();
        hand.World.Input.Add(new InputEvent.KeyDown(Key.Enter));
        hand.World.Input.Add(new InputEvent.KeyUp(Key.Enter));
        hand.Wait(Answer);
        var after = CountBelongings();
        foreach (var (thing, count) in before)
        {
            if (after.GetValueOrDefault(thing) < count)
                note($"Enter paid {thing} in {place}", words);
        }
    }

    private static Dictionary<string, long> CountBelongings()
    {
        var bag = ProxyCollection.bagProxy.data;
        OwnedData<OwnedProperty>[] spent =
        [
            bag.ownedMoneys, bag.ownedCards, bag.ownedGoods, bag.ownedSnacks, bag.ownedCatFood, bag.ownedFoodMaterial,
            bag.ownedUpgradeMaterial, bag.ownedCookingMaterial, bag.ownedSmallGame,
        ];
        return spent.SelectMany(owned => owned.datas.Select(thing => (Name: $"{owned.bigType} {thing.id}", thing.count)))
            .GroupBy(thing => thing.Name).ToDictionary(group => group.Key, group => group.Sum(thing => (long)thing.count));
    }
}
