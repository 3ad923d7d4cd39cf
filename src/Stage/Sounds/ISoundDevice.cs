namespace Coppermere.Stage;

/// <summary>What plays the sounds. There may be none.</summary>
public interface ISoundDevice
{
    /// <summary>Starts a sound, and hands back how to change it while it plays; null when it can't be played yet.</summary>
    IPlayingSound? Play(string name, float volume, bool loops);

    /// <summary>Once a frame, for what has to be handed on while it plays.</summary>
    void Step() { }
}

public interface IPlayingSound
{
    bool IsPlaying { get; }

    /// <summary>From 0 to 1.</summary>
    float Volume { set; }

    /// <summary>1 is as it was recorded, 2 an octave higher, 0.5 one lower. It can't go further.</summary>
    float Pitch { set; }

    void Stop();
}
