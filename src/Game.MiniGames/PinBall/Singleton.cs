namespace PinBallScene;

/// <summary>Base of the duel's managers, which outlive its scene objects.</summary>
public abstract class Singleton<T> : QVFW.Singleton<T> where T : Singleton<T>, new();
