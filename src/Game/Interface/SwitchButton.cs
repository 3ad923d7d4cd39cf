using Coppermere.Storage;

namespace Custom;

/// <summary>Switches something off and on. What is off stays off the next time.</summary>
public sealed class SwitchButton : Part
{
    private readonly string _key;
    private readonly string _picture;
    private readonly Action<bool> _follow;
    private readonly SignButton _button;

    /// <param name="key">Under which 1 is stored for "off".</param>
    /// <param name="picture">With "_on" and "_off" behind it.</param>
    /// <param name="place">Where it stands.</param>
    /// <param name="follow">Told whether it is on, now and after each change.</param>
    public SwitchButton(string key, string picture, Box place, Action<bool> follow) : base(picture, place)
    {
        (_key, _picture, _follow) = (key, picture, follow);
        _button = new("Button", PictureNow, new(place.Size.X, place.Size.Y), Flip);
        Add(_button.Thing);
        follow(IsOn);
    }

    private bool IsOn => Preferences.Current.GetInt(_key) == 0;

    private string PictureNow => $"{_picture}_{(IsOn ? "on" : "off")}";

    private void Flip()
    {
        Preferences.Current.SetInt(_key, IsOn ? 1 : 0);
        Preferences.Current.Save();
        _button.Sign = PictureNow;
        _follow(IsOn);
    }
}
