namespace Engine;

/// <summary>What makes the mixer's sound heard.</summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>
    /// Lets the device draw from the mixer, on a thread of its own. False when the machine has none: then it stays silent.
    /// </summary>
    bool Start(SoundMixer mixer);
}
