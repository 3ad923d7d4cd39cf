namespace Custom;

/// <summary>Text field that has the focus. While there is one, typing doesn't trigger hot keys.</summary>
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
            var previous = _field;
            _field = value;
            previous?.OnLeft();
            value?.OnChosen();
        }
    }
}
