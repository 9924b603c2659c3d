// Every test has an instance of its class to itself, and a host belongs to its thread: so all run side by side.
[assembly: Parallelizable(ParallelScope.All)]
[assembly: FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
