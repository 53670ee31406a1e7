using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The machine's loudspeaker. A machine without one is silent, and the game does not mind.</summary>
public sealed unsafe class SdlSoundDevice : ISoundDevice
{
    private readonly float[] buffer = new float[4096];
    private SoundMixer? mixer;
    private SDL_AudioStream* stream;
    private GCHandle self;

    bool ISoundDevice.Start(SoundMixer mixer)
    {
        SilenceAlsa();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return Silent();

        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundClip.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Refill, GCHandle.ToIntPtr(self));
        if (stream != null && SDL_ResumeAudioStreamDevice(stream))
            return true;

        Silent();
        Dispose();
        return false;
    }

    public void Dispose()
    {
        if (!self.IsAllocated)
            return;

        if (stream != null)
            SDL_DestroyAudioStream(stream);

        stream = null;
        self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private static bool Silent()
    {
        Log.Info($"No sound: {SDL_GetError()}");
        return false;
    }

    /// <summary>Without a sound device, Linux's sound library writes a dozen lines to the terminal that help nobody.</summary>
    private static void SilenceAlsa()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint library)
            || !NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint address))
            return;

        ((delegate* unmanaged<nint, int>)address)((nint)(delegate* unmanaged[Cdecl]<void>)&IgnoreError);
    }

    /// <summary>What is called has more parameters, and their number varies. It is the caller who clears them away.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreError()
    {
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Refill(nint device, SDL_AudioStream* stream, int wanted, int total)
    {
        try
        {
            if (GCHandle.FromIntPtr(device).Target is SdlSoundDevice { mixer: { } mixer } sound)
                sound.Put(mixer, stream, wanted / sizeof(float));
        }
        catch (Exception failure)
        {
            // Nothing may fly into the device's own thread.
            Log.Error("The sound stopped", failure);
        }
    }

    private void Put(SoundMixer mixer, SDL_AudioStream* stream, int samples)
    {
        for (int left = samples + samples % 2; left > 0; left -= buffer.Length)
        {
            var part = buffer.AsSpan(0, Math.Min(left, buffer.Length));
            mixer.Fill(part);
            fixed (float* data = part)
                SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
        }
    }
}
