namespace Coppermere.Loop;

/// <summary>The game's clock. Everything that moves or waits uses it instead of the system clock.</summary>
public sealed class Clock
{
    /// <summary>Updates per second, independent of the display's frame rate.</summary>
    public const int Rate = 60;

    public const float Step = 1f / Rate;

    private float _speed = 1;

    public int Frame { get; private set; }

    /// <summary>Number of frames drawn. A slow computer runs several updates for each of them.</summary>
    public int FramesDrawn { get; set; }

    /// <summary>Game time since the start, in seconds. Depends on <see cref="Speed"/>.</summary>
    public double Now { get; private set; }

    /// <summary>Real time since the start, in seconds.</summary>
    public double RealNow { get; private set; }

    /// <summary>Game time since the last update, in seconds.</summary>
    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    /// <summary>1 is normal, 0 is paused.</summary>
    public float Speed
    {
        get => _speed;
        set => _speed = Math.Max(0, value);
    }

    internal void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        RealNow += seconds;
        Delta = seconds * _speed;
        Now += Delta;
    }
}
