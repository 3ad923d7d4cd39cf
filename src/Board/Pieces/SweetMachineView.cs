namespace Custom;

/// <summary>Candy machine, a creator on the board. Its window shows the pieces that it makes. For each piece it pulls its lever and opens its flap.</summary>
public sealed class SweetMachineView : CustomEntityView
{
    /// <summary>Max number of pieces that are shown in the machine's window.</summary>
    public const int Slots = 3;

    private const int Lever = 0; // this and the next two: indexes of the machine's pictures, from back to front
    private const int FirstSlot = 2;
    private const int Flap = FirstSlot + Slots;
    private const float SlotWidth = 15;
    private const float SlotScale = 0.34f;
    private const float LeverRest = -16; // angle of the lever at rest, in degrees; it leans to the right
    private const float LeverSwing = 45;

    private static readonly Vector2 LeverFoot = new(15, 16);
    private static readonly Vector2 FlapHinge = new(0, -21);

    public override void OnCreateEntityInCreator()
    {
        World.Sounds.Play("generator_lever");
        Body.Stop();
        Body.Thing.Run(0, 1, 0.35f, share => Work(MathF.Sin(share * MathF.PI)));
    }

    public override void OnStartMoveCamera() => Thing.ScaleTo(0, 0.2f);

    public override void OnEndMoveCamera() => Thing.ScaleTo(1, 0.2f).With(Ease.OutBack);

    protected override void Redraw()
    {
        base.Redraw();
        // rotates the picture, which is drawn for a machine whose pieces fall down
        if (Tile?.DropDirections is [var direction]) Body.Thing.Angle = Placements.AngleTo(direction) + 90;
        Work(0);
        string[] pictures = [.. PicturesOfCreated().Take(Slots)];
        for (var i = 0; i < pictures.Length; i++)
        {
            LookPart part = new(pictures[i]) { At = new((i - (pictures.Length - 1) / 2f) * SlotWidth, 0), Scale = new(SlotScale) };
            Body[FirstSlot + i].Show(part, Entity, ColorIndex.NONE);
        }
    }

    /// <param name="effort">0: at rest; 1: lever pulled and flap open.</param>
    private void Work(float effort)
    {
        var lever = Body[Lever].Thing;
        lever.Angle = LeverRest + LeverSwing * effort;
        var (sin, cos) = MathF.SinCos(lever.Angle * (MathF.PI / 180));
        lever.Position = LeverFoot + 11 * new Vector2(-sin, cos);

        var flap = Body[Flap].Thing;
        var height = 1 - 0.8f * effort;
        flap.Scale = new Vector2(1, height) * Picture.PerWorldUnit;
        flap.Position = FlapHinge - new Vector2(0, 10 * height);
    }

    private IEnumerable<string> PicturesOfCreated()
    {
        var offers = Board?.Controller.Initializer.CreatorEntities ?? [];
        foreach (var selection in (Entity.GetParameter() as CreatorParameter)?.CreatorSelections ?? [])
        {
            if (!selection.Selected) continue;
            if (offers.FirstOrDefault(offer => offer.Entity.CompareTo(selection.CreatedEntity) == 0) is { SpriteName: { } name }) yield return name;
            else Debugger.Error($"No picture for {selection.CreatedEntity}, which {Entity} creates.");
        }
    }
}
