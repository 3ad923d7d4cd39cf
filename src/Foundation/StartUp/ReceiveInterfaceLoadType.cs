namespace VelModule.Thornback;

/// <summary>When a door of a module gets what is to go through it.</summary>
public enum ReceiveInterfaceLoadType
{
    InitializeOnLoad = -1,
    AfterSceneLoad = 0,
    BeforeSceneLoad = 1,
    AfterAssembliesLoaded = 2,
    BeforeSplashScreen = 3,

    /// <summary>The first of all.</summary>
    SubsystemRegistration = 4,
}
