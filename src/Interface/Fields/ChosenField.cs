namespace Custom;

/// <summary>Knows in which field the player writes: keys that would type there do nothing else.</summary>
public sealed class ChosenField
{
    private TextField? _field;

    public static ChosenField Current => World.Current.The<ChosenField>();

    public static bool IsWriting => Current.Field is not null;

    public TextField? Field
    {
        get => _field is { IsLive: true } ? _field : null;
        set
        {
            if (value == _field) return;
            var left = _field;
            _field = value;
            left?.OnLeft();
            value?.OnChosen();
        }
    }
}
