using Engine;
using QVFW;

/// <summary>Shows one of four pans, the children "guo1" to "guo4", and plays its movements.</summary>
public sealed class PanAC : Component
{
    private const int Pans = 4;

    /// <summary>The pan that is shown, from 1.</summary>
    public int ID { get; set; } = 1;

    public void init(int PanID)
    {
        QVFW.Log.ShowDebugLog("---PanAC init---", DebugLevel.Info, GetType());
        ID = PanID;
        for (int slot = 1; slot <= Pans; slot++)
        {
            var pan = PanObj(slot);
            QVFW.Log.ShowDebugLog($"PanObj {slot}:{pan?.Name}", DebugLevel.Info, GetType());
            pan?.ActiveSelf = slot == ID;
        }
    }

    public void cooking()
    {
        if (Play("1"))
            Object.Need<Particles>("lz").Play();
    }

    public void Pickup() => Play("2");

    protected override void Created() => QVFW.Log.ShowDebugLog("---PanAC awake---", DebugLevel.Info, GetType());

    protected override void Started()
    {
        if (PanObj(ID) == null)
            QVFW.Log.ShowDebugLog("PanObj is null", DebugLevel.Error, GetType());
        else
            init(ID);
    }

    private SceneObject? PanObj(int slot) => Object.Find($"guo{slot}");

    private bool Play(string clip)
    {
        if (PanObj(ID)?.Get<Skeleton>() is not { } skeleton)
        {
            QVFW.Log.ShowDebugLog($"Pan {ID} has no animation", DebugLevel.Error, GetType());
            return false;
        }

        skeleton.ClearAll();
        skeleton.TimeScale = 1;
        return skeleton.Play(0, clip, loop: false);
    }
}
