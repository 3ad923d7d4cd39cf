namespace VelModule.SpriteRoot;

/// <summary>
/// Button with different sprites while it is held, after it is released, and after a click. Set their names after adding the button to a
/// thing with a <see cref="BaseSprite"/>.
/// </summary>
public sealed class SpriteButton : UIItem
{
    private readonly State _down = new();
    private readonly State _up = new();
    private readonly State _pressed = new();

    public string ButtonDownSprite
    {
        get => _down.Name;
        set => _down.Set(value, Sprite);
    }

    public string ButtonUpSprite
    {
        get => _up.Name;
        set => _up.Set(value, Sprite);
    }

    /// <summary>Sprite to show after a click.</summary>
    public string ButtonPressedSprite
    {
        get => _pressed.Name;
        set => _pressed.Set(value, Sprite);
    }

    /// <summary>Sets the same sprite for all states.</summary>
    public string spriteName
    {
        set
        {
            ButtonDownSprite = ButtonUpSprite = ButtonPressedSprite = value;
            _up.Show(Sprite);
        }
    }

    private BaseSprite? Sprite => Thing.Find<BaseSprite>();

    /// <param name="position">Position in the world.</param>
    /// <returns>The topmost button at this position, even if things of another layer cover it.</returns>
    public static SpriteButton? HitTest(Vector2 position) => PressArea.OwnerOf(World.Current.Touch.Find("", position))?.Find<SpriteButton>();

    /// <summary>Returns all buttons at a position in the world, including covered ones.</summary>
    public static SpriteButton[] HitTestAll(Vector2 position) =>
        [.. World.Current.Scenes.Open.Prepend(World.Current.Scenes.Persistent)
            .SelectMany(scene => scene.Root.FindAllBelow<SpriteButton>()).Where(button => button.IsAt(position))];

    protected override void OnCreated()
    {
        base.OnCreated();
        OnDown += () => _down.Show(Sprite);
        OnUp += () => _up.Show(Sprite);
        OnClick += () => _pressed.Show(Sprite);
    }

    protected override void OnDisabled()
    {
        if (IsDown) _up.Show(Sprite); // hidden while it was held
        base.OnDisabled();
    }

    /// <summary>Name of a sprite and its ID in the collection.</summary>
    private sealed class State
    {
        private int _id = -1;

        public string Name { get; private set; } = "";

        public void Set(string name, BaseSprite? sprite) => (Name, _id) = (name, sprite?.Collection.GetSpriteIdByName(name) ?? -1);

        public void Show(BaseSprite? sprite)
        {
            if (_id >= 0 && sprite is not null) sprite.SpriteId = _id;
        }
    }
}
