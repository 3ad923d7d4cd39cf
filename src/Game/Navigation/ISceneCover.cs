namespace Custom;

/// <summary>Covers the screen while the scene changes.</summary>
public interface ISceneCover : IChangeScene
{
    void Show();

    void Hide();
}
