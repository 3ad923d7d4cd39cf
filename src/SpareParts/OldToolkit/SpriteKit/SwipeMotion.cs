namespace VelModule.SpriteRoot;

/// <summary>Position of a swiped list: it follows the finger, glides on by itself, and springs back from beyond its ends.</summary>
internal sealed class SwipeMotion
{
    private const float BounceBackTime = 0.2f; // seconds; a lower value springs back faster from beyond an end
    private const float ScrollDamping = 2; // the speed decays by about exp(-ScrollDamping * seconds)
    private const float SwipeVelLimit = 7; // maximum speed of a swipe, in visible lengths of the list per second
    private const float MaxOvershoot = 0.4f; // limit for dragging the list beyond an end, in visible lengths of the list

    private const float Tolerance = 0.005f; // lower speeds and shorter distances count as 0

    private bool _isLimited;

    /// <summary>Offset at the end of the list.</summary>
    public float MaxOffset { get; set; }

    public float VisibleLength { get; set; } = 1;

    /// <summary>The list follows a swipe or is still gliding.</summary>
    public bool IsOn { get; set; }

    public float Offset { get; set; }

    /// <summary>Change of the offset per second; positive towards the end of the list.</summary>
    public float Speed { get; private set; }

    /// <summary>The list has stopped. False beyond an end, even when the speed is 0 for a moment as the list turns back.</summary>
    public bool IsAtRest => Math.Abs(Speed) < Tolerance && Offset > -Tolerance && Offset < MaxOffset + Tolerance;

    /// <summary>Grows like <paramref name="x"/> at first, and never reaches <paramref name="c"/>.</summary>
    public static float ConvergenceTo(float x, float c) => c * (1 - 1 / (x / c + 1));

    public void Begin(float offset, bool isLimited)
    {
        Offset = offset;
        _isLimited = isLimited;
        Stop();
    }

    public void Stop() => (Speed, IsOn) = (0, false);

    public void SetSpeed(float speed) => Speed = Math.Clamp(speed, -SwipeVelLimit * VisibleLength, SwipeVelLimit * VisibleLength);

    /// <summary>Holds the list back while the finger drags it beyond an end. The further it is beyond, the less it follows.</summary>
    public void ApplyResistance()
    {
        var limit = MaxOvershoot * VisibleLength;
        if (_isLimited) Offset = Math.Clamp(Offset, 0, MaxOffset);
        else if (Offset < 0) Offset = -ConvergenceTo(Math.Max(0, -(Offset - 0.5f * Offset / VisibleLength)), limit);
        else if (Offset > MaxOffset) Offset = MaxOffset + ConvergenceTo(Math.Max(0, Offset - 0.5f * (Offset - MaxOffset) / VisibleLength - MaxOffset), limit);
    }

    /// <summary>Moves the list after the finger has let go: it glides on, or springs back from beyond an end.</summary>
    public void Coast(float seconds)
    {
        Speed -= ScrollDamping * Speed * seconds;
        if (Offset < 0) SpringTo(0, seconds);
        else if (Offset > MaxOffset) SpringTo(MaxOffset, seconds);
        else Offset += Speed * seconds;
        if (!_isLimited || (Offset >= 0 && Offset <= MaxOffset)) return;
        Offset = Math.Clamp(Offset, 0, MaxOffset);
        Speed = 0;
    }

    // Moves like a critically damped spring: as fast as possible without overshooting.
    private void SpringTo(float target, float seconds)
    {
        const float stiffness = 2 / BounceBackTime;
        var (distance, decay) = (Offset - target, MathF.Exp(-stiffness * seconds));
        var pull = (Speed + stiffness * distance) * seconds;
        Speed = (Speed - stiffness * pull) * decay;
        Offset = target + (distance + pull) * decay;
    }
}
