using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;

/// <summary>A cat in the cafe or the yard.</summary>
public sealed class YardCat3D : Walker
{
    private const string Bubble = "du/yard/talk";

    private SceneObject? talk;

    public int catID { get; set; }

    protected override string Movements => "Models/Cat";

    public void sitdown() => Act("sit");

    /// <summary>Has something to say, which a bubble over its head tells.</summary>
    public void TalkAdd()
    {
        TalkDel();
        talk = VantorFunction.InstantiatePrefab(Bubble);
        talk?.SetParent(Object, keepPlace: false);
        talk?.LocalPosition = new Vector3(0, 4.2f, 0);
        talk?.Get<starAC>()?.starplay();
    }

    public void TalkDel()
    {
        talk.Alive()?.Destroy();
        talk = null;
    }
}
