namespace Custom;

/// <summary>Flight of a rocket. It jumps up, turns until it faces its target, and accelerates towards it, even if the target changes.</summary>
public sealed class FlyAwayAnimator(PlayGameView view, Tile start, Tile end, ColorIndex color)
{
    private const float PictureAngle = -50; // turns the picture, whose nose points to the upper right, until it points to the right
    private const float InSight = 15; // once the target is less than this many degrees off, the rocket flies directly at it
    private const float MaxTurn = 540;
    private const float Margin = 0.35f; // min distance from the window's left and right edge, in world units

    private readonly CancellationToken _whilePlayed = view.Controller.CancellationToken;
    private float _angle = 45; // flight direction in degrees, counterclockwise from the right; can exceed 360

    /// <summary>Tile to hit. It can change during the flight.</summary>
    public Tile End { get; set; } = end;

    private Vector2 Target => view.GetTilePosition(End);

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    /// <summary>Shows the whole flight. The task ends when the rocket hits its target.</summary>
    /// <param name="ability">Ability that the rocket carries to the target.</param>
    /// <param name="order">Position of the rocket in the group that starts together, from 0. Later ones wait longer.</param>
    public async Task Animate(Ability? ability, int order)
    {
        await WithoutDrops(() => Delay(Tuning.FlyAwayDelay * order));
        var mark = Play("TwoTwoTarget", Target);
        mark?.Follow(() => view.CameraOffset.PointToWorld(Target));
        var rocket = view.CreateFlyingView(new FlyAwayPiece(color, ability), view.GetTilePosition(start));
        try
        {
            await WithoutDrops(() => Depart(rocket.Thing));
            view.World.Sounds.Play("rocket_fire");
            var tail = EffectHandler.CreateEffect("RocketTail", rocket.Thing, CustomFlyAwayPieceView.Tail);
            try
            {
                await Turn(rocket.Thing);
                await Dash(rocket.Thing);
            }
            finally
            {
                LeaveBehind(tail).Forget();
            }

            view.World.Sounds.Play("rocket_crash");
            Play("CrashTwoTwo" + FruitColor.NameOf(color), Target);
        }
        finally
        {
            mark?.DestroyEffect();
            view.EndFlight(rocket);
        }
    }

    private Task Depart(Thing rocket)
    {
        Play("TwoTwoDeparture", view.GetTilePosition(start));
        new Sequence()
            .Add(rocket.ScaleTo(new Vector2(1.2f, 0.75f), Tuning.FlyAwayDepartureDelay / 2))
            .Add(rocket.ScaleTo(1.2f, Tuning.FlyAwayDepartureDelay / 2).With(Ease.OutBack));
        return Delay(Tuning.FlyAwayDepartureDelay);
    }

    // Turns the rocket away from its target first, and on in the same direction until its nose points at the target.
    private async Task Turn(Thing rocket)
    {
        var isClockwise = End.Y - start.Y - (End.X - start.X) >= 1;
        var speed = isClockwise ? -Tuning.FlyAwayAngleSpeed : Tuning.FlyAwayAngleSpeed;
        while (isClockwise ? _angle > -90 : _angle < 180) await Fly();
        do await Fly();
        while (Math.Abs(_angle) <= MaxTurn && Math.Abs(MathF.IEEERemainder(_angle - AngleToTarget(rocket), 360)) >= InSight);

        Task Fly()
        {
            var seconds = view.World.Clock.Delta;
            _angle += seconds * speed;
            rocket.Angle = _angle + PictureAngle;
            rocket.Position += Heading(_angle) * (seconds * Tuning.FlyAwaySpeed);
            var position = rocket.WorldPosition;
            var edge = view.World.Screen.X / 2 - Margin;
            if (Math.Abs(position.X) > edge) rocket.WorldPosition = position with { X = Math.Clamp(position.X, -edge, edge) };
            return view.World.Waits.NextFrame(_whilePlayed);
        }
    }

    private async Task Dash(Thing rocket)
    {
        for (var speed = Tuning.FlyAwaySpeed; ; await view.World.Waits.NextFrame(_whilePlayed))
        {
            var seconds = view.World.Clock.Delta;
            speed = Math.Min(speed + seconds * Tuning.FlyAwayLastAcceleration, Tuning.FlyAwayLastMaxSpeed);
            var toTarget = Target - rocket.Position;
            if (toTarget.Length() <= seconds * speed) break;
            rocket.Angle = AngleToTarget(rocket) + PictureAngle;
            rocket.Position += Vector2.Normalize(toTarget) * (seconds * speed);
        }

        rocket.Position = Target;
    }

    private async Task LeaveBehind(EffectHandler? tail)
    {
        if (tail is null) return;
        tail.Thing.MoveTo(view.CameraOffset, keepPlace: true);
        foreach (var emitter in tail.Thing.FindAllBelow<ParticleEmitter>()) emitter.HasStoppedEmitting = true;
        try
        {
            await Delay(Tuning.WaitTrailSecond);
        }
        finally
        {
            tail.DestroyEffect();
        }
    }

    private async Task WithoutDrops(Func<Task> act)
    {
        start.LockDrop();
        try
        {
            await act();
        }
        finally
        {
            start.UnlockDrop();
        }
    }

    private EffectHandler? Play(string name, Vector2 position) => EffectHandler.CreateEffect(name, view.CameraOffset, position);

    private Task Delay(float seconds) => view.World.Waits.Seconds(seconds, _whilePlayed);

    private float AngleToTarget(Thing rocket) => float.RadiansToDegrees(MathF.Atan2(Target.Y - rocket.Position.Y, Target.X - rocket.Position.X));

    private static Vector2 Heading(float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(cos, sin);
    }
}
