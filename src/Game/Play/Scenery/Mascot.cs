namespace Custom;

/// <summary>The mascot beside the goals. It breathes, blinks, waves, cheers after large blasts, and worries when few moves are left.</summary>
public sealed class Mascot : Part
{
    private const float MoodScale = 1.09f; // enlarges the pictures of the mascot's moods, which are drawn smaller than its limbs
    private const float JoySeconds = 1.2f;
    private const float BlinkSeconds = 0.14f;
    private const float SecondsBetweenBlinks = 3.7f;
    private const float WaveSeconds = 1.6f;
    private const int FrontOrder = 900; // sorting order: in front of the board, behind popups
    private const float SecondsBetweenWaves = 18;

    private static readonly Vector2 Feet = new(130, 22); // position of the feet in the complete picture, from its lower left corner

    private readonly Thing _calm = new("Calm");
    private readonly Sprite _mood = new() { SortingLayer = "Background", Order = 1 };
    private readonly Thing _tail = Limb("mascot_tail", "mascot");
    private readonly Thing _wavingArm = Limb("mascot_arm_left", "mascot");
    private readonly Thing _body = Limb("mascot_body", "mascot");
    private readonly Thing _holdingArm = Limb("mascot_arm_right", "mascot");
    private readonly Thing _head = Limb("mascot_head", "mascot");
    private readonly Thing _eyes = Limb("mascot_eyes_closed", "mascot_head");
    private readonly Thing _figure;
    private bool _isInFront;
    private bool _isHidden;
    private string? _lastingMood;
    private string? _shownMood;
    private double _joyEnds;

    /// <summary>The mascot's position is that of its feet.</summary>
    public Mascot() : base("Mascot", new SortGroup { SortingLayer = "GameEffect", Order = -1 })
    {
        foreach (var limb in (ReadOnlySpan<Thing>)[Limb("mascot_shadow", "mascot"), _tail, _wavingArm, _body, _holdingArm, _head]) _calm.Add(limb);
        _head.Add(_eyes);
        Add(_figure = new("Figure") { _calm, new Thing("Mood", _mood) });
    }

    /// <summary>The mascot gives the explanations of a tutorial, so it also stays between two steps.</summary>
    public bool IsTeaching { get; set; }

    /// <summary>The mascot stands in front of everything on the board, because it explains something.</summary>
    public bool IsInFront
    {
        get => _isInFront;
        set
        {
            if (_isInFront == value || Thing.Find<SortGroup>() is not { } group) return;
            _isInFront = value;
            _eyes.Active = false;
            (group.SortingLayer, group.Order) = value ? ("Front", FrontOrder) : ("GameEffect", -1);
        }
    }

    // Most popups show a mascot of their own, so this one disappears. It stays visible beside the two that show the goals.
    private static bool IsInPopup => PopupManager.CurrentPopup is not (null or StartMissionHolderPopup or ReadyRibbonPopup);

    /// <summary>Shows joy for a moment, after a large blast.</summary>
    public void Cheer()
    {
        _joyEnds = Clock.Now + JoySeconds;
        World.Motions.Stop(_mood.Thing);
        _mood.Thing.Position = Vector2.Zero;
        _mood.Thing.JumpTo(Vector2.Zero, 0.22f, JoySeconds, jumps: 3);
        Show();
    }

    public void Worry() => SetMood("mascot_worried");

    public void LookSad() => SetMood("mascot_sad");

    public void ResetMood() => SetMood(null);

    protected override void OnUpdate()
    {
        if (_isHidden != (IsInPopup && !IsTeaching))
        {
            _isHidden = !_isHidden;
            _figure.ScaleTo(_isHidden ? 0 : 1, 0.2f).With(_isHidden ? Ease.InBack : Ease.OutBack);
        }
        var wave = (float)(Clock.Now % SecondsBetweenWaves);
        if (_shownMood is null && wave < WaveSeconds && SceneryClock.WasActive(World, ago: wave))
            _wavingArm.Angle = -3 + 15 * MathF.Sin(wave / WaveSeconds * 3 * MathF.Tau);
        if (!SceneryClock.IsTick(Clock)) return;
        Show();
        if (SceneryClock.WasActive(World)) Breathe((float)Clock.Now);
    }

    private void SetMood(string? mood)
    {
        if (_lastingMood == mood) return;
        _lastingMood = mood;
        Show();
    }

    private void Show()
    {
        var mood = Clock.Now < _joyEnds ? "mascot_cheer" : _lastingMood;
        if (mood == _shownMood && mood is not null) return;
        _shownMood = mood;
        _calm.Active = mood is null;
        var picture = mood is null ? null : World.Pictures[mood];
        _mood.Picture = picture?.WithPivot(picture.MarkedPoints[0]);
    }

    private void Breathe(float now)
    {
        var breath = MathF.Sin(now * 1.9f);
        _body.Scale = new(1 - 0.006f * breath, 1 + 0.014f * breath);
        _mood.Thing.Scale = _body.Scale * MoodScale;
        if (_shownMood is not null) return;
        _tail.Angle = 4 * MathF.Sin(now * 1.3f);
        _holdingArm.Angle = 2.5f * breath;
        _head.Angle = 1.8f * MathF.Sin(now * 0.9f);
        _eyes.Active = now % SecondsBetweenBlinks < BlinkSeconds;
    }

    // The points marked in a limb's picture are its upper left corner in the complete picture, and the joint that it turns around.
    private static Thing Limb(string name, string completePicture)
    {
        var (limb, body) = (World.Current.Pictures[name], World.Current.Pictures[completePicture]);
        var corner = new Vector2(limb.MarkedPoints[0].X, body.Size.Y - 2 * limb.Size.Y + limb.MarkedPoints[0].Y); // lower left corner of the limb
        var joint = limb.MarkedPoints.Count > 1 ? limb.MarkedPoints[1] : limb.Size / 2;
        var origin = body.MarkedPoints.Count > 1 ? body.MarkedPoints[1] : Feet;
        return new(name, new Sprite(limb.WithPivot(joint))) { Position = (corner + joint - origin) / Picture.PerWorldUnit };
    }
}
