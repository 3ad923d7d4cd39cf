namespace VelModule.SpriteRoot;

public static class SpriteTextExt
{
    /// <summary>Writes a value as it is.</summary>
    public static Label From<T>(this Label mesh, T val)
    {
        mesh.Text = $"{val}";
        return mesh;
    }
}

/// <summary>Keeps a text the same as a value.</summary>
public sealed class TextWrap<T>(Label mesh)
{
    private Func<T, string>? _converter;
    private T _value = default!;

    public TextWrap(Label mesh, T initVal) : this(mesh) => setValue(initVal);

    public T Value
    {
        get => _value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(value, _value)) return;
            _value = value;
            if (_converter is null) mesh.From(value);
            else mesh.Text = _converter(value);
        }
    }

    /// <summary>Writes it as it is, whatever the converter says.</summary>
    public void setValue(T val)
    {
        _value = val;
        mesh.From(val);
    }

    /// <summary>Tells how later values are written.</summary>
    public void SetCustomConverter(Func<T, string> conv) => _converter = conv;
}
