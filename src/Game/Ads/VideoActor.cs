namespace Custom;

/// <summary>An actor in a video. Its position is that of its feet.</summary>
internal sealed class VideoActor : Part
{
    private const float PictureScale = 1.15f;
    private const float FallHeight = 900;
    private const float HopWidth = 90;
    private const float HopSeconds = 0.24f;

    private readonly Image _image = new() { TakesTouches = false };
    private readonly Thing _body;
    private readonly Thing _bubblePlace = new("Mouth", new Box(0, 0)) { Scale = new(1.3f) }; // enlarges speech bubbles, so that they are easy to read

    public VideoActor(string name) : base(name, new Box(0, 0), new SortGroup())
    {
        _body = new("Body", new Box(0, 0) { Pivot = new(0.5f, 0) }, _image, new Idle(Breathe) { IsActor = true });
        Add(_body, _bubblePlace);
    }

    public void Do(VideoCue cue)
    {
        var place = new Vector2(cue.X, cue.Y);
        switch (cue.Move)
        {
            case VideoMove.Appear:
                SetPicture(cue.Text);
                Thing.Position = place;
                Thing.CustomEnlarge(0.35f);
                World.Sounds.Play("popup");
                break;
            case VideoMove.Fall:
                SetPicture(cue.Text);
                Thing.Position = place + new Vector2(0, FallHeight);
                Thing.SlideTo(place, 0.4f).With(Ease.InQuad).Then(() => World.Sounds.Play("block_fall"));
                break;
            case VideoMove.Hop:
                var hops = Math.Max(1, (int)(Vector2.Distance(place, Thing.Position) / HopWidth));
                Thing.JumpTo(place, 26, hops * HopSeconds, hops);
                break;
            case VideoMove.Leap:
                Thing.JumpTo(place, 420, Vector2.Distance(place, Thing.Position) > Canvas.Width ? 1.5f : 0.7f);
                World.Sounds.Play("sfx_reward_chest_jump");
                break;
            case VideoMove.Glide:
                Thing.SlideTo(place, 1).With(Ease.OutSine);
                break;
            case VideoMove.Duck:
                Thing.PunchScale(new(0.12f, -0.22f), 0.4f, swings: 2);
                World.Sounds.Play("popup_in");
                break;
            case VideoMove.Become:
                SetPicture(cue.Text);
                Thing.PunchScale(new(-0.06f, 0.1f), 0.4f, swings: 2);
                World.Sounds.Play("block_change");
                break;
            case VideoMove.Say:
                _bubblePlace.Position = new(0, _body.Box!.Size.Y);
                TextBubble.Show(cue.Text, new(0, 54), _bubblePlace, width: 260);
                World.Sounds.Play("rankcount");
                break;
            case VideoMove.Pop:
                EffectHandler.CreateEffect(cue.Text, Thing, new(0, _body.Box!.Size.Y / 2));
                World.Sounds.Play("block_crash");
                _body.Active = false;
                break;
        }
    }

    private void SetPicture(string picture)
    {
        _image.Picture = World.Pictures[picture];
        _body.Box!.Size = PictureScale * _image.Picture.Size;
    }

    private static void Breathe(Thing body, float seconds)
    {
        var wave = MathF.Sin(2.4f * seconds);
        body.Scale = new(1 - 0.008f * wave, 1 + 0.016f * wave);
    }
}
