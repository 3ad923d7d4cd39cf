namespace Coppermere.Stage;

/// <summary>The audio output. The game also runs without one.</summary>
public interface ISoundDevice
{
    /// <summary>Starts a sound and returns its controls; null if it can't be played yet.</summary>
    IPlayingSound? Play(string name, float volume, bool loops);

    /// <summary>Called once per frame, so that the device can supply more data to streamed sounds.</summary>
    void Step() { }
}

public interface IPlayingSound
{
    bool IsPlaying { get; }

    /// <summary>From 0 to 1.</summary>
    float Volume { set; }

    /// <summary>Playback speed: 1 as recorded, 2 an octave higher, 0.5 an octave lower. Limited to this range.</summary>
    float Pitch { set; }

    void Stop();
}
