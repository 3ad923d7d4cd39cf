namespace Custom;

public enum VideoMove
{
    /// <summary>Appears with the picture <see cref="VideoCue.Text"/>.</summary>
    Appear,

    /// <summary>Moves in small hops.</summary>
    Hop,

    /// <summary>Jumps high, over anything in the way.</summary>
    Leap,

    Glide,

    /// <summary>Falls from the sky with the picture <see cref="VideoCue.Text"/>.</summary>
    Fall,

    /// <summary>Crouches for a moment.</summary>
    Duck,

    /// <summary>Changes to the picture <see cref="VideoCue.Text"/>.</summary>
    Become,

    Say,

    /// <summary>Disappears with the effect <see cref="VideoCue.Text"/>.</summary>
    Pop,
}

/// <summary>One action in a video.</summary>
/// <param name="Time">Seconds since the start of the video.</param>
/// <param name="Actor">Name of the actor. A new name adds an actor.</param>
/// <param name="Text">Name of a picture or an effect, or the text of a speech bubble.</param>
/// <param name="X">Position of the actor's feet after the action, from the middle of the screen; positive is right.</param>
/// <param name="Y">Height of the actor's feet after the action, from the middle of the screen; positive is up.</param>
public sealed record VideoCue(float Time, string Actor, VideoMove Move, string Text = "", float X = 0, float Y = Video.Ground);
