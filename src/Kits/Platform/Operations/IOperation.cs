namespace Korvanta.Kem.AOps;

/// <summary>Something that finishes once, later, well or with an error. Who asks for a finished one to be told is told at once.</summary>
public interface IOperation
{
    bool isFinished { get; }

    /// <summary>Null while it runs, and after a success.</summary>
    Exception? exception { get; }

    event Action finished;

    /// <summary>It ends with an <see cref="OperationCanceledException"/>, within this call.</summary>
    void Cancel();
}

public interface IProgress<out TProgress>
{
    TProgress progress { get; }
}

public interface IResult<out TResult>
{
    TResult result { get; }
}

public interface IAction<out TProgress> : IOperation, IProgress<TProgress>;

public interface IFunc<out TResult> : IOperation, IResult<TResult>;

public interface IFunc<out TProgress, out TResult> : IAction<TProgress>, IFunc<TResult>;
