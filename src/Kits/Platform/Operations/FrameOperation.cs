using Korvanta.Kem.AOps;

namespace Korvanta.Kem.FrameAOps;

/// <summary>Turns tasks into operations and back.</summary>
public static class FrameOperation
{
    static IFrameInterface? shared;

    public static IFrameInterface defaultFrameInterface { get => shared ??= FrameInterface.Create("Frame Interface Object", true); set => shared = value; }

    public static IOperation FromRoutine(Steps routine) => FromRoutine(routine, defaultFrameInterface);
    public static IOperation FromRoutine(Steps routine, IRoutineStarter routineStarter) => new RoutineOperation(routine, routineStarter);

    /// <summary>A task that lasts as long as the operation.</summary>
    public static Steps ToRoutine(IOperation operation)
    {
        while (!operation.isFinished) yield return Wait.Frame;
    }

    sealed class RoutineOperation : OperationBase
    {
        public RoutineOperation(Steps routine, IRoutineStarter host) => host.StartRoutine(Follow(routine));

        Steps Follow(Steps routine)
        {
            while (true)
            {
                var isOver = false;
                try { isOver = !routine.MoveNext(); }
                catch (Exception error) { FinishWithException(error); }
                if (isOver) FinishWithException(null);
                // A cancelled task ends at its next step.
                if (isFinished) yield break;
                yield return routine.Current;
            }
        }
    }
}
