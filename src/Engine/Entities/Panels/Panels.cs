namespace Dovudaz;

// Panels lie under a piece for the whole level. Turn-end steps apply their effects.

/// <summary>A panel that changes the color of the piece above it.</summary>
public class ChangeColorPanel(ColorIndex color) : EntityWithParameter<ColorParameter>(
    EntityIndex.CHANGE_COLOR_PANEL, Layer.PANEL, new() { Color = color }, EntityRules.PreventSpread | EntityRules.CannotDestroy), IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;
}

/// <summary>A panel that puts a cover on the normal piece above it.</summary>
public class MakeDurableCoverPanel() : EntityWithParameter<ZeroParameter>(
    EntityIndex.MAKE_DURABLE_COVER_PANEL, Layer.PANEL, new(), EntityRules.PreventGrow | EntityRules.PreventSpread | EntityRules.CannotDestroy);

/// <summary>A panel that passes its piece on to the panel with the same group number and the next order. Orders start at 1.</summary>
public class SwitchPanel(int group) : EntityWithParameter<GroupAndOrderParameter>(EntityIndex.SWITCH_PANEL, Layer.PANEL,
    new() { Group = group, Order = 1 }, EntityRules.PreventSpread | EntityRules.CannotDestroy | EntityRules.CannotBeHidden), IGroup
{
    public int Group => Parameter.Group;

    public int Order
    {
        get => Parameter.Order;
        set => Parameter.Order = value;
    }

    protected override IReadOnlyList<WheelEdit> WheelEdits => [new('s', "Order", steps => Order = Math.Max(1, Order + steps))];
}
