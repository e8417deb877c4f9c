using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

/// <summary>Several processes can share the tests, as one can run only one at a time: with TEST_SHARE=3/8 this one runs the third of every eight.</summary>
sealed class SharedOut(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) => new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider source, IMessageSink messages) : XunitTestFrameworkExecutor(assembly, source, messages)
    {
        protected override void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options) =>
            base.RunTestCases(Environment.GetEnvironmentVariable("TEST_SHARE")?.Split('/') is [var share, var shares] ? Share(tests, int.Parse(share), int.Parse(shares)) : tests, results, options);

        /// <summary>Neighbours by name take about as long as each other. The order must be the same in every process.</summary>
        static IEnumerable<IXunitTestCase> Share(IEnumerable<IXunitTestCase> tests, int share, int shares) =>
            tests.OrderBy(test => test.DisplayName, StringComparer.Ordinal).ThenBy(test => test.UniqueID, StringComparer.Ordinal).Where((_, i) => i % shares == share - 1);
    }
}
