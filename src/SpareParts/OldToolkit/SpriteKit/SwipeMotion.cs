namespace VelModule.SpriteRoot;

/// <summary>How far a swiped list has gone: with the finger, by itself, and beyond its ends.</summary>
internal sealed class SwipeMotion
{
    private const float BounceBackTime = 0.2f; // seconds in which an end brings it back
    private const float ScrollDamping = 2; // of the speed, a second
    private const float SwipeVelLimit = 7; // visible lengths a second
    private const float Give = 0.4f; // visible lengths that it never gets beyond an end

    private const float Nothing = 0.005f; // slower than that is no motion, and nearer no distance

    private bool _isLimited;

    /// <summary>The last offset of the list itself.</summary>
    public float Most { get; set; }

    public float Visible { get; set; } = 1;

    /// <summary>A swipe moves the list, or its speed still does.</summary>
    public bool IsOn { get; set; }

    public float Offset { get; set; }

    /// <summary>Units a second.</summary>
    public float Speed { get; private set; }

    /// <summary>Beyond an end it never is, though it stands still for a moment as it turns round.</summary>
    public bool IsAtRest => Math.Abs(Speed) < Nothing && Offset > -Nothing && Offset < Most + Nothing;

    /// <summary>Grows like <paramref name="x"/> at first, and never reaches <paramref name="c"/>.</summary>
    public static float ConvergenceTo(float x, float c) => c * (1 - 1 / (x / c + 1));

    public void Begin(float offset, bool isLimited) => (Offset, _isLimited, Speed, IsOn) = (offset, isLimited, 0, false);

    public void Stop() => (Speed, IsOn) = (0, false);

    public void Throw(float speed) => Speed = Math.Clamp(speed, -SwipeVelLimit * Visible, SwipeVelLimit * Visible);

    /// <summary>The finger has it: beyond an end it gives ever less.</summary>
    public void Bend()
    {
        var limit = Give * Visible;
        if (_isLimited) Offset = Math.Clamp(Offset, 0, Most);
        else if (Offset < 0) Offset = -ConvergenceTo(Math.Max(0, -(Offset - 0.5f * Offset / Visible)), limit);
        else if (Offset > Most) Offset = Most + ConvergenceTo(Math.Max(0, Offset - 0.5f * (Offset - Most) / Visible - Most), limit);
    }

    /// <summary>Nobody has it.</summary>
    public void Coast(float seconds)
    {
        Speed -= ScrollDamping * Speed * seconds;
        if (Offset < 0) SpringTo(0, seconds);
        else if (Offset > Most) SpringTo(Most, seconds);
        else Offset += Speed * seconds;
        if (!_isLimited || (Offset >= 0 && Offset <= Most)) return;
        Offset = Math.Clamp(Offset, 0, Most);
        Speed = 0;
    }

    // As fast as possible without swinging over.
    private void SpringTo(float target, float seconds)
    {
        const float stiffness = 2 / BounceBackTime;
        var (away, fade) = (Offset - target, MathF.Exp(-stiffness * seconds));
        var pull = (Speed + stiffness * away) * seconds;
        Speed = (Speed - stiffness * pull) * fade;
        Offset = target + (away + pull) * fade;
    }
}
