using System.Numerics;

namespace Coppermere.Stage;

public enum ButtonLook { Normal, Highlighted, Pressed, Disabled }

/// <summary>
/// Makes a thing of the interface a button. What it shows comes from the thing's image and the things below it: it shines
/// under the pointer, sinks when pressed, and is grey when it can't be used.
/// </summary>
public class Button(Action? clicked = null) : Touchable
{
    private const float Depth = 6; // by which the pictures of pressed buttons have sunk
    private const float Shine = 0.12f;
    private const string DownSuffix = "_down";

    private bool _isUsable = true;
    private bool _isHeld;
    private bool _isGrey;
    private Picture? _raised;
    private Picture? _sunk;

    public Action? Clicked { get; set; } = clicked;

    public bool IsUsable
    {
        get => _isUsable;
        set
        {
            if (_isUsable == value) return;
            _isUsable = value;
            if (IsLive) Follow();
        }
    }

    /// <summary>It takes something from the player: keys press it only when they have led there.</summary>
    public bool HasPrice { get; set; }

    public ButtonLook Look { get; private set; }

    /// <summary>A key presses it, or lets go.</summary>
    internal void Hold(bool isHeld)
    {
        _isHeld = isHeld;
        Follow();
    }

    /// <summary>An arrow was pressed while the keys are here; false if it leads on to another button.</summary>
    protected internal virtual bool TakesArrow(Vector2 way) => false;

    protected internal override void OnPointerEntered() => Follow();

    protected internal override void OnPointerLeft() => Follow();

    protected internal override void OnPressed() => Follow();

    protected internal override void OnReleased() => Follow();

    protected internal override void OnClicked()
    {
        if (IsUsable) Clicked?.Invoke();
    }

    /// <summary>The look has changed: shows it.</summary>
    protected virtual void OnLookChanged()
    {
        if (_isGrey != (Look == ButtonLook.Disabled)) TurnGrey(!_isGrey);
        if (Thing.Find<Image>() is not { } image) return;
        image.Shine = Look == ButtonLook.Highlighted ? Shine : 0;
        Raise(image);
        if (Look == ButtonLook.Pressed) Sink(image);
    }

    /// <summary>While it can't be used.</summary>
    protected virtual bool TurnsGrey(Drawable part) => true;

    protected override void OnEnabled() => Follow();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hold(false);
    }

    private void Follow()
    {
        var look =
            !IsUsable ? ButtonLook.Disabled
            : _isHeld || (IsPressed && IsUnderPointer) ? ButtonLook.Pressed
            : IsPressed || IsUnderPointer ? ButtonLook.Highlighted
            : ButtonLook.Normal;
        if (look == Look) return;
        Look = look;
        OnLookChanged();
    }

    private void TurnGrey(bool grey)
    {
        _isGrey = grey;
        foreach (var part in Thing.FindAllBelow<Drawable>(hiddenToo: true)) part.IsGrey = grey && TurnsGrey(part);
    }

    private void Sink(Image image)
    {
        if (image.Picture is not { } raised || World.Pictures.Find(raised.Name + DownSuffix) is not { } sunk)
        {
            image.Shine = -Shine;
            return;
        }
        (_raised, _sunk) = (raised, sunk);
        image.Picture = sunk;
        Thing.ContentOffset = new(0, -Depth * image.Thing.Box!.Size.Y / raised.Size.Y);
    }

    private void Raise(Image image)
    {
        Thing.ContentOffset = Vector2.Zero;
        if (_sunk is not null && image.Picture == _sunk) image.Picture = _raised;
        _sunk = null;
    }
}
