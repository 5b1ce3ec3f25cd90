using Engine;

public sealed class JobTests : InWorld
{
    readonly List<string> told = [];
    readonly Owner owner;

    public JobTests() => owner = new Node("owner").Add<Owner>();

    [Fact]
    public void A_task_runs_to_its_first_wait_at_once_and_its_caller_goes_on_in_the_frame_it_ends()
    {
        owner.Run(Outer());
        Assert.Equal(["outer", "inner"], told);
        Loop.Advance(0.02f);
        Assert.Equal(["outer", "inner", "inner ends", "outer ends"], told);

        IEnumerator<Wait> Outer()
        {
            told.Add("outer");
            yield return owner.Run(Inner());
            told.Add("outer ends");
        }

        IEnumerator<Wait> Inner()
        {
            told.Add("inner");
            yield return Wait.Frame;
            told.Add("inner ends");
        }
    }

    public static TheoryData<string, Action<Owner, Job>> Ends => new()
    {
        { "by handle", (_, job) => job.Stop() },
        { "all of it", (owner, _) => owner.StopTasks() },
        { "with its component", (owner, _) => owner.Remove() },
        { "with its node", (owner, _) => owner.Node.Destroy() },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_stopped_task_cleans_up_innermost_first(string how, Action<Owner, Job> end)
    {
        var job = owner.Run(Hold("outer", () => owner.Run(Hold("inner", () => Wait.Seconds(9)))));
        end(owner, job);
        Assert.True(told is ["inner", "outer"], how);
        Loop.Play(10);
        Assert.Equal(["inner", "outer"], told);
    }

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_stopped_task_takes_no_further_step_when_the_one_it_waits_for_ends_with_it(string how, Action<Owner, Job> end)
    {
        end(owner, owner.Run(TellAfter(owner)));
        Loop.Play(1);
        Assert.True(told is [], how);
    }

    [Fact]
    public void A_task_that_waits_for_one_of_a_child_ends_with_their_node()
    {
        var child = new Node("child") { Parent = owner.Node }.Add<Owner>();
        owner.Run(TellAfter(child));
        owner.Node.Destroy();
        Assert.Empty(told);
    }

    IEnumerator<Wait> TellAfter(Owner helper)
    {
        yield return helper.After(9, () => told.Add("called"));
        told.Add("went on");
    }

    [Fact]
    public void A_task_may_end_its_own_owner()
    {
        owner.Run(Close());
        Loop.Advance(0.02f);
        Loop.Advance(0.02f);
        Assert.Equal(["closed", "clean"], told);

        IEnumerator<Wait> Close()
        {
            try
            {
                yield return Wait.Frame;
                owner.Node.Destroy();
                told.Add("closed");
                yield return Wait.Frame;
                told.Add("never");
            }
            finally { told.Add("clean"); }
        }
    }

    [Fact]
    public void A_failed_task_is_logged_and_its_caller_can_ask()
    {
        owner.Run(Outer());
        Loop.Advance(0.02f);
        Assert.Equal(["broken"], told);
        Assert.Equal(["Error: Broken on /owner (broken)"], Logged);

        IEnumerator<Wait> Outer()
        {
            var job = owner.Run(Broken());
            yield return job;
            told.Add(job.Error!.Message);
        }

        static IEnumerator<Wait> Broken()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void Game_seconds_stand_still_with_the_game_and_real_ones_do_not()
    {
        owner.After(0.1f, () => told.Add("game"));
        owner.After(0.1f, () => told.Add("real"), Clock.Real);
        using (Clock.Game.Hold())
        {
            Clock.Game.Scale = 5;
            Loop.Play(1);
            Assert.Equal(["real"], told);
        }
        Clock.Game.Scale = 0.5f;
        Loop.Play(0.15f);
        Assert.Equal(["real"], told);
        Loop.Play(0.1f);
        Assert.Equal(["real", "game"], told);
    }

    [Fact]
    public void No_frame_counts_for_more_than_a_tenth_of_a_second()
    {
        Loop.Advance(3);
        Assert.Equal((0.1f, 3f), (Clock.Game.Delta, Clock.Real.Delta));
    }

    [Fact]
    public void Repeated_calls_go_on_after_an_error_until_they_are_cancelled()
    {
        owner.Every(1, Tick, first: 0);
        owner.Every(1, Tock);
        Assert.Equal(["tick"], told);
        Loop.Play(2.1f);
        Assert.Equal(["tick", "tick", "tock", "tick", "tock"], told);
        owner.Cancel(Tick);
        Loop.Play(1);
        Assert.Equal("tock", told[^1]);
        owner.CancelCalls();
        Loop.Play(3);
        Assert.Equal(6, told.Count);

        void Tock() => told.Add("tock");
        void Tick()
        {
            told.Add("tick");
            throw new InvalidOperationException();
        }
    }

    [Fact]
    public void Results_of_other_threads_arrive_on_the_main_one()
    {
        var thread = Environment.CurrentManagedThreadId;
        var job = owner.Run(Read());
        _ = Later();
        Await(job);
        Frames.Until(() => told.Count == 2);
        Assert.Equal(new HashSet<string> { "42", $"main {thread}" }, [.. told]);

        IEnumerator<Wait> Read()
        {
            var work = Task.Run(() => 42);
            yield return work;
            told.Add($"{work.Result}");
        }

        async Task Later()
        {
            await Task.Delay(5);
            told.Add($"main {Environment.CurrentManagedThreadId}");
        }
    }

    [Fact]
    public void Steps_tick_fifty_times_a_second_whatever_the_frame_rate()
    {
        var steps = 0;
        owner.Run(Count());
        for (var i = 0; i < 10; i++) Loop.Advance(0.1f);
        Assert.InRange(steps, 49, 50);

        IEnumerator<Wait> Count()
        {
            for (; ; steps++) yield return Wait.Step;
        }
    }

    IEnumerator<Wait> Hold(string name, Func<Wait> inner)
    {
        try { yield return inner(); }
        finally { told.Add(name); }
    }

    public sealed class Owner : Component;
}
