namespace Korvanta.Kem.AOps;

public interface IJoinedOperation<TOperation> : IOperation
{
    IJoinedAction<TProgress, TOperation> WithProgress<TProgress>(Func<IEnumerable<TOperation>, TProgress> progressFunc);
    IJoinedFunc<TResult, TOperation> WithResult<TResult>(Func<IEnumerable<TOperation>, TResult> resultFunc);
}

public interface IJoinedAction<out TProgress, TOperation> : IAction<TProgress>
{
    IFunc<TProgress, TResult> WithResult<TResult>(Func<IEnumerable<TOperation>, TResult> resultFunc);
}

public interface IJoinedFunc<out TResult, TOperation> : IFunc<TResult>
{
    IFunc<TProgress, TResult> WithProgress<TProgress>(Func<IEnumerable<TOperation>, TProgress> progressFunc);
}

public interface ICombinedOperation<TFirstOperation, TSecondOperation> : IOperation
{
    ICombinedAction<TProgress, TFirstOperation, TSecondOperation> WithProgress<TProgress>(Func<TFirstOperation, TSecondOperation, TProgress> calculateProgress);
    ICombinedFunc<TResult, TFirstOperation, TSecondOperation> WithResult<TResult>(Func<TFirstOperation, TSecondOperation, TResult> resultFactory);
}

public interface ICombinedAction<out TProgress, TFirstOperation, TSecondOperation> : IAction<TProgress>
{
    IFunc<TProgress, TResult> WithResult<TResult>(Func<TFirstOperation, TSecondOperation, TResult> resultFactory);
}

public interface ICombinedFunc<out TResult, TFirstOperation, TSecondOperation> : IFunc<TResult>
{
    IFunc<TProgress, TResult> WithProgress<TProgress>(Func<TFirstOperation, TSecondOperation, TProgress> calcProgress);
}

/// <summary>Waits for any number of operations at once. The first failure cancels the others.</summary>
public static class Joining
{
    public static IJoinedOperation<TOperation> JoinOps<TOperation>(this IEnumerable<TOperation> operations) where TOperation : IOperation
    {
        TOperation[] all = [.. operations];
        return new Joined<TOperation, bool, bool>(new All([.. all.Cast<IOperation>()]), all, null, null);
    }

    internal sealed class All : OperationBase
    {
        readonly IOperation[] operations;
        int running;

        public All(IOperation[] operations)
        {
            this.operations = operations;
            running = operations.Length;
            foreach (var operation in operations) operation.finished += () => Report(operation);
            if (running == 0) FinishWithException(null);
        }

        void Report(IOperation operation)
        {
            if (operation.exception != null) FinishWithException(operation.exception);
            else if (--running == 0) FinishWithException(null);
        }

        protected override void FinishWithException(Exception? ex)
        {
            if (isFinished || isFailing) return;
            if (ex != null)
            {
                // What these report in turn is no news.
                isFailing = true;
                foreach (var operation in operations) operation.Cancel();
                isFailing = false;
            }
            base.FinishWithException(ex);
        }

        bool isFailing;
    }

    sealed class Joined<TOperation, TProgress, TResult> : Composite<TProgress, TResult>, IJoinedOperation<TOperation>, IJoinedAction<TProgress, TOperation>, IJoinedFunc<TResult, TOperation>
    {
        readonly TOperation[] operations;
        readonly Func<IEnumerable<TOperation>, TProgress>? progressOf;
        readonly Func<IEnumerable<TOperation>, TResult>? resultOf;

        protected override IOperation Running { get; }

        public Joined(IOperation all, TOperation[] operations, Func<IEnumerable<TOperation>, TProgress>? progressOf, Func<IEnumerable<TOperation>, TResult>? resultOf)
            : base(progressOf == null ? null : () => progressOf(operations), resultOf == null ? null : () => resultOf(operations))
        {
            (Running, this.operations, this.progressOf, this.resultOf) = (all, operations, progressOf, resultOf);
            all.finished += () => Conclude(all.exception);
        }

        IJoinedAction<T, TOperation> IJoinedOperation<TOperation>.WithProgress<T>(Func<IEnumerable<TOperation>, T> progressFunc) => new Joined<TOperation, T, TResult>(Running, operations, progressFunc, resultOf);
        IJoinedFunc<T, TOperation> IJoinedOperation<TOperation>.WithResult<T>(Func<IEnumerable<TOperation>, T> resultFunc) => new Joined<TOperation, TProgress, T>(Running, operations, progressOf, resultFunc);
        IFunc<TProgress, T> IJoinedAction<TProgress, TOperation>.WithResult<T>(Func<IEnumerable<TOperation>, T> resultFunc) => new Joined<TOperation, TProgress, T>(Running, operations, progressOf, resultFunc);
        IFunc<T, TResult> IJoinedFunc<TResult, TOperation>.WithProgress<T>(Func<IEnumerable<TOperation>, T> progressFunc) => new Joined<TOperation, T, TResult>(Running, operations, progressFunc, resultOf);
    }
}

/// <summary>The same for two operations of different kinds.</summary>
public static class Paralleling
{
    public static ICombinedOperation<TFirst, TSecond> InParallelWith<TFirst, TSecond>(this TFirst operation, TSecond secondOperation) where TFirst : IOperation where TSecond : IOperation =>
        new Combined<TFirst, TSecond, bool, bool>(new Joining.All([operation, secondOperation]), operation, secondOperation, null, null);

    sealed class Combined<TFirst, TSecond, TProgress, TResult> : Composite<TProgress, TResult>, ICombinedOperation<TFirst, TSecond>, ICombinedAction<TProgress, TFirst, TSecond>, ICombinedFunc<TResult, TFirst, TSecond>
    {
        readonly (TFirst First, TSecond Second) pair;
        readonly Func<TFirst, TSecond, TProgress>? progressOf;
        readonly Func<TFirst, TSecond, TResult>? resultOf;

        protected override IOperation Running { get; }

        public Combined(IOperation both, TFirst first, TSecond second, Func<TFirst, TSecond, TProgress>? progressOf, Func<TFirst, TSecond, TResult>? resultOf)
            : base(progressOf == null ? null : () => progressOf(first, second), resultOf == null ? null : () => resultOf(first, second))
        {
            (Running, pair, this.progressOf, this.resultOf) = (both, (first, second), progressOf, resultOf);
            both.finished += () => Conclude(both.exception);
        }

        ICombinedAction<T, TFirst, TSecond> ICombinedOperation<TFirst, TSecond>.WithProgress<T>(Func<TFirst, TSecond, T> calculateProgress) => new Combined<TFirst, TSecond, T, TResult>(Running, pair.First, pair.Second, calculateProgress, resultOf);
        ICombinedFunc<T, TFirst, TSecond> ICombinedOperation<TFirst, TSecond>.WithResult<T>(Func<TFirst, TSecond, T> resultFactory) => new Combined<TFirst, TSecond, TProgress, T>(Running, pair.First, pair.Second, progressOf, resultFactory);
        IFunc<TProgress, T> ICombinedAction<TProgress, TFirst, TSecond>.WithResult<T>(Func<TFirst, TSecond, T> resultFactory) => new Combined<TFirst, TSecond, TProgress, T>(Running, pair.First, pair.Second, progressOf, resultFactory);
        IFunc<T, TResult> ICombinedFunc<TResult, TFirst, TSecond>.WithProgress<T>(Func<TFirst, TSecond, T> calcProgress) => new Combined<TFirst, TSecond, T, TResult>(Running, pair.First, pair.Second, calcProgress, resultOf);
    }
}
