namespace Custom;

/// <summary>Text field that has the focus. While there is one, typing doesn't trigger hot keys.</summary>
public sealed class FocusedField
{
    private TextField? _field;

    public static FocusedField Current => World.Current.GetSingleton<FocusedField>();

    public static bool IsTyping => Current.Field is not null;

    public TextField? Field
    {
        get => _field is { IsLive: true } ? _field : null;
        set
        {
            if (value == _field) return;
            var previous = _field;
            _field = value;
            previous?.OnFocusLost();
            value?.OnFocused();
        }
    }
}
