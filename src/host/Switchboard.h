#pragma once

#include "engine/application/NativeCall.h"

#include <functional>
#include <map>

namespace Quenlo::Host {

/// Where the game's calls find their answers, and the host's messages wait until the game can take them.
class Switchboard {
public:
    using Question = std::function<Engine::NativeValue(const Engine::NativeCall& call)>;
    using Command = std::function<void(const Engine::NativeCall& call)>;

    /// The methods of one native object.
    class Methods {
    public:
        void Answer(const std::string& method, Question question);
        void AnswerAlways(const std::string& method, Engine::NativeValue value);
        void Handle(const std::string& method, Command command);
        /// For calls that mean nothing on a desktop.
        void Ignore(std::initializer_list<const char*> methods);

    private:
        friend class Switchboard;

        std::map<std::string, Question> byName;
    };

    Methods& OfActivity();
    /// Of the object that this method of the activity hands out.
    Methods& OfGetter(const std::string& getter);
    Methods& OfClass(const std::string& className);

    /// Throws `NotSupportedException` for a method that nobody answers.
    Engine::NativeValue Answer(const Engine::NativeCall& call) const;

    /// To the object that most plugins are on.
    void Send(std::string method, std::string text = {});
    void SendTo(std::string objectName, std::string method, std::string text = {});
    /// Lets out what has waited, in order, and from now on everything.
    void SetReady();
    bool IsReady() const { return isReady; }

private:
    struct Message {
        std::string ObjectName;
        std::string Method;
        std::string Text;
    };

    std::map<std::string, Methods> objects;
    std::vector<Message> waiting;
    bool isReady = false;
};

/// A flag as a message's text.
inline std::string FlagText(bool flag) {
    return flag ? "true" : "false";
}

} // namespace Quenlo::Host
