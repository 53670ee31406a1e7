/*
 * Turns a prop kind into a new prop object; NONE, BOMB and undefined values all give a BombProp.
 */
using QVFW;

namespace BounceBallScene;

public sealed class PropFactory : Singleton<PropFactory>
{
    public PropBase CreatProp(PropType kind) => kind switch
    {
        PropType.NAIL => new PropBase(),
        PropType.SWITCH => new SwitchProp(),
        PropType.ROCKET => new RocketProp(),
        PropType.LIGHT => new LightProp(),
        PropType.SNOW => new SnowProp(),
        _ => new BombProp(),
    };
}
