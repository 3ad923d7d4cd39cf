namespace VelModule.SpriteRoot;

public static class SpriteTextExt
{
    /// <summary>Shows a value without any formatting.</summary>
    public static Label From<T>(this Label mesh, T val)
    {
        mesh.Text = $"{val}";
        return mesh;
    }
}

/// <summary>Keeps the text of a label equal to a value.</summary>
public sealed class TextWrap<T>(Label mesh)
{
    private Func<T, string>? _converter;
    private T _value = default!;

    public TextWrap(Label mesh, T initVal) : this(mesh) => setValue(initVal);

    /// <summary>Changes the label only if the value is new. The first value is compared with the type's default, such as 0.</summary>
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

    /// <summary>Shows the value without using the converter.</summary>
    public void setValue(T val)
    {
        _value = val;
        mesh.From(val);
    }

    /// <summary>Sets how later values are converted to text.</summary>
    public void SetCustomConverter(Func<T, string> conv) => _converter = conv;
}
