using Gloabal;
using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedCookingData : BaseData
{
    public int level; // of the pan

    /// <summary>Not in use: the buildings add nothing to the shop's score.</summary>
    public int score;

    public int addExp; // percent, for every snack

    /// <summary>What a cat learns from a snack, with the pan's bonus.</summary>
    public int ExpOf(SnacksSourceInfo snack) => snack.exp + (snack.exp * addExp / 100);
}
