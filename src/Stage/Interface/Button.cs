using System.Numerics;

namespace Coppermere.Stage;

public enum ButtonLook { Normal, Highlighted, Pressed, Disabled }

/// <summary>
/// Turns an interface element into a button. Its image gets brighter under the pointer. The image and the thing's children sink
/// while the button is pressed, and turn gray while it is disabled.
/// </summary>
public class Button(Action? clicked = null) : Touchable
{
    private const float Depth = 6; // how far the picture of a pressed button sinks, in picture units
    private const float Shine = 0.12f;
    private const string DownSuffix = "_down";

    private bool _isUsable = true;
    private bool _isHeld;
    private bool _isGray;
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
            if (IsLive) UpdateLook();
        }
    }

    /// <summary>
    /// Protects the button from being pressed by accident, because it costs something or can't be undone. The Enter key presses it only after
    /// the player has moved the focus to it.
    /// </summary>
    public bool IsGuarded { get; set; }

    public ButtonLook Look { get; private set; }

    /// <summary>Called when a key presses or releases the button.</summary>
    internal void Hold(bool isHeld)
    {
        _isHeld = isHeld;
        UpdateLook();
    }

    /// <summary>Handles an arrow key while the button has the focus. False if the key should move the focus instead.</summary>
    protected internal virtual bool TakesArrow(Vector2 direction) => false;

    protected internal override void OnPointerEntered() => UpdateLook();

    protected internal override void OnPointerLeft() => UpdateLook();

    protected internal override void OnPressed() => UpdateLook();

    protected internal override void OnReleased() => UpdateLook();

    protected internal override void OnClicked()
    {
        if (IsUsable) Clicked?.Invoke();
    }

    protected virtual void OnLookChanged()
    {
        if (_isGray != (Look == ButtonLook.Disabled)) TurnGray(!_isGray);
        if (Thing.Find<Image>() is not { } image) return;
        image.Brightness = Look == ButtonLook.Highlighted ? Shine : 0;
        Raise(image);
        if (Look == ButtonLook.Pressed) Sink(image);
    }

    /// <summary>Whether this part turns gray while the button is disabled.</summary>
    protected virtual bool TurnsGray(Drawable part) => true;

    protected override void OnEnabled() => UpdateLook();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hold(false);
    }

    private void UpdateLook()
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

    private void TurnGray(bool gray)
    {
        _isGray = gray;
        foreach (var part in Thing.FindAllBelow<Drawable>(hiddenToo: true)) part.IsGray = gray && TurnsGray(part);
    }

    private void Sink(Image image)
    {
        if (image.Picture is not { } raised || World.Pictures.Find(raised.Name + DownSuffix) is not { } sunk)
        {
            image.Brightness = -Shine;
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
