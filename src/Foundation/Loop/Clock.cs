namespace Coppermere.Loop;

/// <summary>The time of the stage. Everything that moves or waits goes by it; nobody asks the system's clock.</summary>
public sealed class Clock
{
    /// <summary>Updates a second, whatever the display does.</summary>
    public const int Rate = 60;

    public const float Step = 1f / Rate;

    private float _speed = 1;

    public int Frame { get; private set; }

    /// <summary>How often the player could see what had changed. A slow machine takes several frames at once.</summary>
    public int Pictures { get; set; }

    /// <summary>Seconds since the start in game time, which <see cref="Speed"/> stretches and stops.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the start as they pass for the player.</summary>
    public double RealNow { get; private set; }

    /// <summary>Game seconds since the last frame.</summary>
    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    /// <summary>1 is normal, 0 stands still.</summary>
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
