using Gloabal;
using static CustomerState;

namespace Davo3VScene;

/// <summary>
/// The places of the open shop and their bookings: at the bar, on the seats, and for pastimes. The player's furniture provides them, and
/// <see cref="StoreLayout"/> says where each number lies. 0 means no place.
/// </summary>
public sealed class CafePlaces(CustomerCyc3D cafe)
{
    private const int BarPlaces = 8, NearBarPlaces = 4;

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static FurnitureSourceProxy FurnitureTable => ProxyCollection.furnitureSourceProxy;

    public Places Bar { get; } = new(BarPlaces);

    public Places Seats { get; private set; } = new(0);

    /// <summary>The places for pastimes, where guests do something else than eat.</summary>
    public Places Events { get; private set; } = new(0);

    /// <summary>Which pastimes tempt guests.</summary>
    public PastimeWeights Pastimes { get; } = new();

    /// <summary>How many guests the furniture has room for.</summary>
    public int Room { get; private set; }

    /// <summary>The piece of furniture on which cats climb; null for none.</summary>
    public string? Climber { get; private set; }

    /// <summary>The other seat of a table.</summary>
    public static int Opposite(int seat) => seat % 2 == 1 ? seat + 1 : seat - 1;

    /// <summary>Works out anew which places the furniture provides. All of them are free afterwards.</summary>
    public void Furnish()
    {
        Room = 0;
        Climber = null;
        Bar.Offer(Enumerable.Range(1, BarPlaces));
        Seats = new(cafe.Layout.Seats.Count);
        Events = new(StoreLayout.EventCount);
        Events.Offer(cafe.Layout.OpenEvents);
        Pastimes.SetCustActionProData(cafe.Layout.Pastimes);
        foreach (var owned in Bag.data.ownedFurniture.datas.Where(owned => owned.isUsed))
        {
            if (FurnitureTable.GetData(owned.id) is { } row && row.shopType == cafe.Shop
                && cafe.Layout.Furniture.TryGetValue(row.place, out var piece))
            {
                Add(piece);
                if (CatClimbers.ModeOf(row.prefabName) != 0)
                    Climber = row.prefabName;
            }
        }
    }

    internal void Add(Furnishing piece)
    {
        Room += piece.Guests;
        Seats.Offer(piece.Seats);
        Events.Offer(piece.Events);
        if (piece.Lure != None)
            Pastimes.Offer(piece.Lure);
        if (piece.Blocker != null)
            cafe.Floor.Block(piece.Blocker);
        if (piece.IsPlatform)
            cafe.Floor.NavCustomerMesh(2);
    }

    public void FreeAll()
    {
        Bar.FreeAll();
        Seats.FreeAll();
        Events.FreeAll();
    }

    /// <param name="nearOnly">Whether only the places next to the pick-up count.</param>
    public bool IsBarFull(bool nearOnly) => Bar.CountFree(1, nearOnly ? NearBarPlaces : BarPlaces) == 0;

    /// <summary>Books a place at the bar, the nearer ones first.</summary>
    public int TakeBarPlace() => Bar.TakeAny(1, IsBarFull(nearOnly: true) ? BarPlaces : NearBarPlaces);

    public int TakeAnySeat() => TakeSeat(Seats.TakeAny(1, Seats.Count));

    /// <summary>Books a seat, and the one opposite if the guest needs the whole table.</summary>
    public int TakeSeat(int seat)
    {
        Seats.Take(seat);
        Seats.Take(TakenWith(seat));
        return seat;
    }

    public void FreeSeat(int seat)
    {
        Seats.Free(seat);
        Seats.Free(TakenWith(seat));
    }

    /// <summary>The seat that can't be used while this one is taken; 0 for none.</summary>
    private int TakenWith(int seat) => seat > 0 && cafe.Layout.Seats[seat - 1].TakesTable ? Opposite(seat) : 0;

    /// <summary>Books a place for a pastime. The list says which numbers of <see cref="StoreLayout.Events"/> serve which.</summary>
    public int TakeEvent(CustomerState pastime) => pastime switch
    {
        PlayPiano => Events.TakeAny(1, 1),
        LookPiano => Events.TakeAny(2, 4),
        PlayArcGame => Events.TakeAny(5, 5),
        PlayArcGame_2 => Events.TakeAny(5, 6),
        LookArcGame => Events.TakeAny(7, 7),
        LookArcGame_2 => Events.TakeAny(8, 8),
        LookOrder => Events.TakeAny(9, 10),
        LookCatTree => Events.TakeAny(11, 13),
        LookLobby => Events.TakeAny(14, 16),
        _ => Events.TakeAny(1, 15),
    };
}
