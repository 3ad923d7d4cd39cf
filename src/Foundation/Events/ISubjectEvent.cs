namespace VelModule.Postwing;

/// <summary>The root of every event kind: an interface whose operations are the notifications.</summary>
public interface ISubjectEvent;
