namespace VelModule.Postwing;

/// <summary>Base of all listener interfaces. Their methods are the notifications.</summary>
public interface ISubjectEvent;
