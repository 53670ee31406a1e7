using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>An aid for laying out templates: puts its children on a grid, and numbers them from 1.</summary>
public sealed class Grid : Component
{
    public int col = 2;
    public Vector3 startPos;
    public float distanceX = 1;
    public float distanceY = 1;

    protected override void Created()
    {
        foreach (var (i, child) in Object.Children.Index())
        {
            child.Position = startPos + new Vector3(distanceX * (i % col), distanceY * (i / col), 0);
            child.Name = $"{i + 1}";
            child.GetBelow<TextVisual>()?.Text = child.Name;
        }
    }
}

/// <summary>A designer's record of where the cats of a level stand. The game doesn't read it.</summary>
[PublicAPI]
public sealed class LevelData
{
    public CatsInfo catsInfo = new();
}

[PublicAPI]
public sealed class CatsInfo
{
    public List<SceneObject> cats = [];
    public List<Vector3> positions = [];
    public List<Vector3> rotations = [];
}
