namespace Custom;

/// <summary>What can happen in a film.</summary>
public enum FilmMove
{
    /// <summary>Somebody comes, as the picture that is named.</summary>
    Appear,

    /// <summary>Goes on in little hops.</summary>
    Hop,

    /// <summary>Jumps high over whoever is in the way.</summary>
    Leap,

    Glide,

    /// <summary>Comes down from the sky, as the picture that is named.</summary>
    Fall,

    /// <summary>Ducks under something.</summary>
    Duck,

    /// <summary>Turns into another picture.</summary>
    Become,

    Say,

    /// <summary>Is gone, with the effect that is named.</summary>
    Pop,
}

/// <summary>Something that happens in a film.</summary>
/// <param name="Time">Seconds from the beginning.</param>
/// <param name="Actor">Who does it. Any name will do.</param>
/// <param name="Move">What he does.</param>
/// <param name="What">A picture, an effect, or words that fit into a bubble.</param>
/// <param name="X">Where his feet are when it is over, from the middle of the screen.</param>
/// <param name="Y">The same, upwards.</param>
public sealed record FilmCue(float Time, string Actor, FilmMove Move, string What = "", float X = 0, float Y = Film.Ground);
