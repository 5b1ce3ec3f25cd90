namespace Korvanta.Kem.AOps.Pool;

/// <summary>Gives the place back. Once.</summary>
public delegate void ReleaseBottleneck();

public interface IBottleneck
{
    IFunc<ReleaseBottleneck> Acquire();
}

/// <summary>Lets only so many work at a time. The others queue.</summary>
public sealed class Bottleneck(int limit) : IBottleneck
{
    readonly LinkedList<StubOperation<bool, ReleaseBottleneck>> _waitList = [];
    int _count;

    public IFunc<ReleaseBottleneck> Acquire()
    {
        if (_count < limit)
        {
            _count++;
            return Operation.ConstantFunc(Place(), null);
        }
        var waiting = new StubOperation<bool, ReleaseBottleneck>(static () => false);
        _waitList.AddLast(waiting);
        // Whoever gives up leaves the queue.
        waiting.finished += () => _waitList.Remove(waiting);
        return waiting;
    }

    ReleaseBottleneck Place()
    {
        var isHeld = true;
        return () =>
        {
            if (!isHeld) throw new InvalidOperationException("Releasing an already released Bottleneck operation");
            isHeld = false;
            Next();
        };
    }

    void Next()
    {
        _count--;
        if (_count >= limit || _waitList.First is not { } first) return;
        _count++;
        first.Value.Finish(Place(), null);
    }
}

/// <summary>Takes a place, works and gives it back, however the work ends.</summary>
public static class BottleneckExtension
{
    public static IOperation RunOperation(this IBottleneck bottleneck, Func<IOperation?> operationFactory) =>
        new Run(bottleneck).With(run => run.Place.ChainToOperation(run.Begin(operationFactory)).Finally(run.End));

    public static IAction<TProgress> RunAction<TProgress>(this IBottleneck bottleneck, Func<IAction<TProgress>?> operationFactory) =>
        new Run(bottleneck).With(run => run.Place.ChainToAction(run.Begin(operationFactory), static (_, work) => work == null
            ? default! : work.progress).Finally<TProgress>(run.End));

    public static IFunc<TResult> RunFunc<TResult>(this IBottleneck bottleneck, Func<IFunc<TResult>?> operationFactory) =>
        new Run(bottleneck).With(run => run.Place.ChainToFunc(run.Begin(operationFactory), static (_, work) => work.result).Finally<TResult>(run.End));

    public static IFunc<TProgress, TResult> RunFuncWithProgress<TProgress, TResult>(this IBottleneck bottleneck,
        Func<IFunc<TProgress, TResult>?> operationFactory) =>
        bottleneck.RunFuncWithProgress(default!, operationFactory);

    /// <param name="startProgress">What is told while it waits for its place.</param>
    public static IFunc<TProgress, TResult> RunFuncWithProgress<TProgress, TResult>(this IBottleneck bottleneck, TProgress startProgress,
        Func<IFunc<TProgress, TResult>?> operationFactory) =>
        new Run(bottleneck).With(run => run.Place.ChainToFuncWithProgress(run.Begin(operationFactory), (_, work) => work == null
            ? startProgress : work.progress, static (_, work) => work.result).Finally<TProgress, TResult>(run.End));

    sealed class Run(IBottleneck bottleneck)
    {
        ReleaseBottleneck? release;

        public IFunc<ReleaseBottleneck> Place { get; } = bottleneck.Acquire();

        public T With<T>(Func<Run, T> build) => build(this);

        public Func<IFunc<ReleaseBottleneck>, T?> Begin<T>(Func<T?> make) => place =>
        {
            release = place.result;
            return make();
        };

        public void End(IOperation _) => release?.Invoke();
    }
}
