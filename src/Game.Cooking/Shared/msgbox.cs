using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>A bubble that says something short and goes again.</summary>
public sealed class msgbox : Component
{
    public void PlayMsgbox(string text)
    {
        Object.LocalScale = Vector3.One;
        Object.GetBelow<Text>()!.Text = text;
        Get<Timeline>()!.Replay();
    }
}
