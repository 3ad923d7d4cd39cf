namespace VelModule.Lynxwood;

/// <summary>Follows the progress of a scene change, for example to display it.</summary>
public interface IChangeScene
{
    /// <summary>Minimum duration of the progress in seconds, so that the player can read a hint.</summary>
    float MinSeconds => 2;

    /// <param name="progress">From 0 to 1.</param>
    void OnChangeSceneUpdate(float progress);

    /// <summary>Called after the old scene has been closed.</summary>
    void OnChangeSceneComplete();
}
