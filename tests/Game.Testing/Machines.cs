using Engine;

namespace Game.Testing;

/// <summary>Lets the same player go on at two machines.</summary>
public static class Machines
{
    public static void CopyTo(this PlayerFiles here, PlayerFiles other)
    {
        foreach (string file in here.List().ToArray())
            other.Write(file, here.Read(file));
    }
}
