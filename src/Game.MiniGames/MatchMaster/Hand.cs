namespace RedidAdidovOzara;

/// <summary>The row of picked tiles. Tiles of one face stand together, and three of them vanish when they have landed.</summary>
public sealed class Hand
{
    public const int Capacity = 7;
    public const int Triple = 3;

    public readonly List<Kuai> handList = [];
    public bool levelOver;

    /// <summary>Three equal tiles stand side by side, landed or not.</summary>
    public bool canD;

    /// <summary>Raised for each tile of a triple.</summary>
    public event Action<Kuai>? Matched;

    /// <summary>Raised once for each triple, after its tiles.</summary>
    public event Action? Merged;

    /// <summary>Raised once, when the hand is full without a triple.</summary>
    public event Action? Overflowed;

    public void AddKuai2Hand(Kuai tile)
    {
        int last = handList.FindLastIndex(held => held.kuaiType == tile.kuaiType);
        handList.Insert(last < 0 ? handList.Count : last + 1, tile);
        refreshHandKuaiPos();
    }

    public void refreshHandKuaiPos()
    {
        for (int slot = 0; slot < handList.Count; slot++)
            handList[slot].Move2Hand(slot);
    }

    public void DestroyKuai(Kuai tile)
    {
        handList.Remove(tile);
        Matched?.Invoke(tile);
    }

    public void ResetHand()
    {
        handList.Clear();
        levelOver = canD = false;
    }

    public void Update()
    {
        canD = false;
        for (int i = 0; i + Triple <= handList.Count; i++)
        {
            var first = handList[i];
            var second = handList[i + 1];
            var third = handList[i + 2];
            if (first.kuaiType != second.kuaiType || first.kuaiType != third.kuaiType)
                continue;

            canD = true;
            if (first.moving || second.moving || third.moving)
                continue;

            DestroyKuai(first);
            DestroyKuai(second);
            DestroyKuai(third);
            refreshHandKuaiPos();
            Merged?.Invoke();
        }

        if (levelOver || canD || handList.Count < Capacity)
            return;

        levelOver = true;
        Overflowed?.Invoke();
    }
}
